import type { View } from 'react-native';
import { captureView } from '@/core/native/files/captureView';
import { saveFile } from '@/core/native/files/saveFile';
import { toExportFileName } from './exportFileName';

const A4_MM = { width: 210, height: 297 };
const POINTS_PER_MM = 72 / 25.4;
const CAPTURE_SCALE = 2;

/**
 * Saves a picture of the view, as wide as an A4 page and continued over as many pages as it needs.
 * The paper is white, so a view in the dark theme needs its own background.
 */
export async function exportEndOfDayToPDF(
  view: View,
  dateText: string,
  onProgress?: (text: string) => void,
): Promise<void> {
  const { PDFDocument } = await import('@cantoo/pdf-lib');
  onProgress?.('Rapor hazırlanıyor...');
  const png = await captureView(view, CAPTURE_SCALE);

  onProgress?.('PDF oluşturuluyor...');
  const pdf = await PDFDocument.create();
  const image = await pdf.embedPng(png);
  const heightMm = (image.height * A4_MM.width) / image.width;
  const width = toPoints(A4_MM.width);
  for (let pageNumber = 1; pageNumber <= Math.ceil(heightMm / A4_MM.height); pageNumber++) {
    // PDF coordinates start at the bottom left, so `y` is that of the image's lower edge.
    const y = toPoints(pageNumber * A4_MM.height - heightMm);
    pdf
      .addPage([width, toPoints(A4_MM.height)])
      .drawImage(image, { x: 0, y, width, height: toPoints(heightMm) });
  }

  onProgress?.('İndiriliyor...');
  await saveFile({
    name: toExportFileName(dateText, 'pdf'),
    mimeType: 'application/pdf',
    bytes: await pdf.save(),
  });
}

const toPoints = (millimetres: number): number => millimetres * POINTS_PER_MM;
