import { createContext } from 'react';

/** Called when the user types into a field. A dialog then stays open when somebody taps beside it. */
export const InputNoticeContext = createContext(() => {});

/** The same for a press on a control, where a dialog holds choices until they are confirmed. */
export const PressNoticeContext = createContext(() => {});
