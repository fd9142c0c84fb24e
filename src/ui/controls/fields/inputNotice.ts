import { createContext } from 'react';

/** Called when the user types into a field. Its dialog then no longer closes on a tap outside. */
export const InputNoticeContext = createContext(() => {});

/** The same for a press on a control, in a dialog whose choices are lost unless they are confirmed. */
export const PressNoticeContext = createContext(() => {});
