import type { ComponentType } from 'react';

/** A browser always loads the newest version. */
export const withUpdateGate = (App: ComponentType): ComponentType => App;
