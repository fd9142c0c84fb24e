/** `dateText` is the date as shown, such as "15.01.2025". */
export const toExportFileName = (dateText: string, extension: 'xlsx' | 'pdf'): string =>
  `${dateText.replaceAll('.', '-')}-Gun-Sonu-Raporu.${extension}`;
