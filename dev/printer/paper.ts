/** Characters of normal width in one row of 80 mm paper. */
export const PAPER_COLUMNS = 48;

export type Alignment = 'left' | 'center' | 'right';

/** Characters of one size. */
interface Run {
  text: string;
  width: number;
  height: number;
}

export interface Row {
  align: Alignment;
  runs: Run[];
}

/** Fills rows as a receipt printer does: a character that does not fit starts the next row. */
export class Paper {
  style = { width: 1, height: 1, align: 'left' as Alignment };
  usedColumns = 0;
  private rows: Row[] = [];
  private runs: Run[] = [];

  write(text: string): void {
    const { width, height } = this.style;
    for (const character of text) {
      if (this.usedColumns + width > PAPER_COLUMNS) this.feed();
      const last = this.runs.at(-1);
      if (last?.width === width && last.height === height) last.text += character;
      else this.runs.push({ text: character, width, height });
      this.usedColumns += width;
    }
  }

  feed(): void {
    this.rows.push({ align: this.style.align, runs: this.runs });
    this.runs = [];
    this.usedColumns = 0;
  }

  reset(): void {
    this.style = { width: 1, height: 1, align: 'left' };
  }

  /** Returns everything printed since the last call. */
  tearOff(): Row[] {
    if (this.runs.length) this.feed();
    return this.rows.splice(0);
  }
}
