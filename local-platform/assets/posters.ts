/*
 * Lays out a poster as plain boxes and lines of text, and writes such sheets to a PDF. posterSheet
 * only computes positions and colours, so the same sheet can also be drawn in another format. Both
 * lists are in painting order: later boxes cover earlier ones, and text goes on top of the boxes.
 */
import type { Readable } from 'node:stream';

/** A sheet of paper, of which a picture or a page of a PDF is made. Its origin is the top left corner. */
export interface Sheet {
  width: number;
  height: number;
  boxes: { x: number; y: number; width: number; height: number; colour: string }[];
  /**
   * Here y is the baseline of the text, not its top.
   */
  lines: { x: number; y: number; size: number; colour: string; text: string; bold?: boolean }[];
}

const SECTIONS = {
  Question:
    'Harbour towns feel the changing sea first, yet most of what they know comes from a few stations far from the quay. We asked what can be learnt closer to home, and at what cost.',
  Method:
    'Twelve sites were visited every week for two years. Volunteers took the readings with simple instruments, which were checked against a laboratory once a month.',
  Results:
    'The readings followed those of the laboratory within four per cent. Differences between the sites were larger than those between the seasons, and held in both years.',
  Outlook:
    'Three more towns join next spring. All data and the building plans are free to use, and we are glad to hear from anybody who wants to take part.',
};

/** Breaks a text into lines of about that width. */
const wrap = (text: string, width: number, size: number): string[] =>
  text.match(new RegExp(`\\S.{0,${Math.floor(width / size / 0.56)}}(?=\\s|$)`, 'g')) ?? [];

/** A title above four sections, each with a few sentences and a chart. */
export function posterSheet(title: string, width: number, height: number, ink: string, paper: string): Sheet {
  const [margin, head] = [40, 170];
  const sheet: Sheet = {
    width,
    height,
    boxes: [
      { x: 0, y: 0, width, height, colour: '#ffffff' },
      { x: 0, y: 0, width, height: head, colour: ink },
    ],
    lines: wrap(title, width - 2 * margin, 40).map((text, row) => ({
      x: margin,
      y: 75 + row * 50,
      size: 40,
      colour: '#ffffff',
      text,
      bold: true,
    })),
  };
  // Two columns and two rows share what the margins and the head leave. A sheet of 840 by 1188
  // gives cells of 360 by 449.
  const cell = { width: (width - 3 * margin) / 2, height: (height - head - 3 * margin) / 2 };
  Object.entries(SECTIONS).forEach(([heading, body], index) => {
    // The remainder picks the column and the quotient the row: index 3 on that sheet lands at x
    // 440 and y 699, and ends one margin above the bottom.
    const x = margin + (index % 2) * (cell.width + margin);
    const y = head + margin + Math.floor(index / 2) * (cell.height + margin);
    // For a cell 360 wide this allows lines of up to 43 characters.
    const rows = wrap(body, cell.width, 15);
    sheet.lines.push(
      { x, y: y + 20, size: 24, colour: ink, text: heading, bold: true },
      ...rows.map((text, row) => ({ x, y: y + 50 + row * 21, size: 15, colour: '#1f2933', text })),
    );
    // The chart takes the height the text leaves: with eight rows, 449 - 50 - 168 = 231. Longer
    // sentences make it smaller.
    const chart = cell.height - 50 - rows.length * 21;
    sheet.boxes.push({ x, y: y + cell.height - chart, width: cell.width, height: chart, colour: paper });
    for (let bar = 0; bar < 7; bar++) {
      // The sine keeps a bar between 0.15 and 0.85 of the chart's height, and the title's length
      // shifts the pattern.
      const size = chart * (0.5 + 0.35 * Math.sin(title.length + index * 2 + bar * 0.7));
      // Seven bars in 7.5 steps leave 0.45 of a step free at either side.
      const step = cell.width / 7.5;
      const place = { x: x + step * (bar + 0.45), y: y + cell.height - size };
      sheet.boxes.push({ ...place, width: step * 0.6, height: size, colour: ink });
    }
  });
  return sheet;
}

/** A PDF with a page for each sheet. */
export async function pdfFile(sheets: Sheet[]): Promise<Readable> {
  // Loaded here so that pdfkit costs nothing until a PDF is asked for.
  const { default: PdfDocument } = await import('pdfkit');
  // Without this the file would begin with an empty page of the default size.
  const file = new PdfDocument({ autoFirstPage: false });
  for (const { width, height, boxes, lines } of sheets) {
    file.addPage({ size: [width, height], margin: 0 });
    for (const box of boxes) file.rect(box.x, box.y, box.width, box.height).fill(box.colour);
    for (const { x, y, size, colour, text, bold } of lines) {
      file.font(bold ? 'Helvetica-Bold' : 'Helvetica', size).fillColor(colour);
      // The baseline matches the meaning of y in a sheet, and the text is already wrapped, so
      // pdfkit must not break it again.
      file.text(text, x, y, { baseline: 'alphabetic', lineBreak: false });
    }
  }
  // Ends the document; the reader of the stream still receives all that was written.
  file.end();
  return file;
}
