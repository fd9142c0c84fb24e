import { useLayoutEffect } from 'react';
import { create } from 'zustand';

export interface Choice<Answer> {
  text: string;
  answer: Answer;
  isDanger?: boolean;
}

export interface Question<Answer> {
  title: string;
  message?: string;
  choices: Choice<Answer>[];
  cancelText?: string;
  /** The user may be tapping something else: only its buttons answer it, and not at once. */
  isUnexpected?: boolean;
}

export interface OpenQuestion extends Question<unknown> {
  id: number;
  settle: (answer: unknown) => void;
}

let lastQuestionId = 0;

/** A queue; the first question is on screen. */
export const useOpenQuestions = create<OpenQuestion[]>(() => []);

/**
 * Lets the user choose among any number of actions; resolves to undefined when the question is cancelled.
 * The platform's alert shows at most three buttons, and none in a browser.
 */
export function askChoice<Answer>(question: Question<Answer>): Promise<Answer | undefined> {
  const { title, message } = question;
  // A second press can arrive before the question covers the control. It must not ask again.
  const isAsked = useOpenQuestions
    .getState()
    .some((open) => open.title === title && open.message === message);
  if (isAsked) return Promise.resolve(undefined);
  return new Promise((resolve) => {
    const open: OpenQuestion = {
      ...question,
      id: ++lastQuestionId,
      settle: (answer) => {
        useOpenQuestions.setState((questions) => questions.filter((other) => other !== open), true);
        resolve(answer as Answer | undefined);
      },
    };
    useOpenQuestions.setState((questions) => [...questions, open], true);
  });
}

/**
 * For the lock screen and the sign-in form: cancels open and new questions while one of them is mounted, because anybody
 * could answer. Messages without choices stay open: some say what to do about a guest's money.
 */
export function useNoQuestions(): void {
  const questions = useOpenQuestions();
  useLayoutEffect(() => {
    for (const { choices, settle } of questions) if (choices.length) settle(undefined);
  }, [questions]);
}
