import type { Run } from './runs';

interface Cell {
  runs: Run[];
  /** In how many rows the cell is still repeated. */
  rows: number;
  /** Whether the cell contains paragraphs of its own, such as a list or a picture. */
  hasParagraphs?: boolean;
}

/** A cell that extends over more columns fills the rest of its row, so nothing comes after it. */
const MAX_COLUMNS = 20;

const isBlank = ({ runs }: Cell) => runs.every(({ text }) => !text.trim());

function trimEnd(runs: Run[]) {
  while (runs.length && !runs.at(-1)!.text.trim()) runs.pop();
  const last = runs.at(-1);
  if (last) last.text = last.text.trimEnd();
  return runs;
}

/**
 * Writes each row of a table as one line, such as "2 to 6 · – · 5 ml". Each column has its place in every line: an empty
 * cell is "–", and a cell that extends over several columns or rows is repeated.
 */
export function createTableLines() {
  let previousRow: Cell[] = [];
  let row: Cell[] = [];
  let lineStart = 0;

  function repeatCells() {
    while (row.length < MAX_COLUMNS && previousRow[row.length]?.rows) row.push(previousRow[row.length]!);
  }

  return {
    /** Adds a cell, and returns the list to which its text has to be added. */
    addCell(columns: number, rows: number): Run[] {
      repeatCells();
      const cell: Cell = { runs: [], rows };
      for (let count = columns > MAX_COLUMNS ? 1 : columns; count > 0; count--) row.push(cell);
      return cell.runs;
    },

    /** Returns the line of the cells since the last one. With `hasParagraphs`, the last cell continues below it. */
    endLine(hasParagraphs: boolean): Run[] {
      if (hasParagraphs) row.at(-1)!.hasParagraphs = true;
      else repeatCells();
      const cells = row.slice(lineStart).filter(cell => !cell.hasParagraphs || !isBlank(cell));
      lineStart = row.length;
      if (cells.every(isBlank)) return [];
      // A heading above the whole table isn't repeated.
      const visibleCells = new Set(cells).size === 1 ? cells.slice(0, 1) : cells;
      return visibleCells.flatMap((cell, index) => [
        ...(index ? [{ text: ' · ', marks: [] }] : []),
        ...(isBlank(cell) ? [{ text: '–', marks: [] }] : trimEnd(cell.runs)),
      ]);
    },

    /** Starts the next row. Cells aren't repeated beyond the end of their table, its head or its body. */
    startRow(isFirst: boolean) {
      repeatCells();
      for (const cell of new Set(row)) cell.rows -= 1;
      previousRow = isFirst ? [] : row;
      [row, lineStart] = [[], 0];
    },
  };
}
