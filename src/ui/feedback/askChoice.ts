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
}

export interface OpenQuestion extends Question<unknown> {
  settle: (answer: unknown) => void;
}

/** Questions wait for their turn; the first is on screen. */
export const useOpenQuestions = create<OpenQuestion[]>(() => []);

/**
 * Lets the user choose among any number of actions; answers undefined when the question is cancelled.
 * The platform's own alert draws three buttons at most, and none in a browser.
 */
export function askChoice<Answer>(question: Question<Answer>): Promise<Answer | undefined> {
  return new Promise((resolve) => {
    const open: OpenQuestion = {
      ...question,
      settle: (answer) => {
        useOpenQuestions.setState((questions) => questions.filter((other) => other !== open), true);
        resolve(answer as Answer | undefined);
      },
    };
    useOpenQuestions.setState((questions) => [...questions, open], true);
  });
}
