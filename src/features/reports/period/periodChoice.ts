/**
 * Carries the selector's ready choices to whichever layout draws them.
 */
export interface PeriodChoice {
  text: string;
  isSelected: boolean;
  select: () => void;
}

export interface PeriodRowProps {
  dateString: string;
  periods: PeriodChoice[];
  calendar: PeriodChoice;
}
