import type { ComponentType } from 'react';

/** A page is always the newest version. */
export const withUpdateGate = (App: ComponentType): ComponentType => App;
