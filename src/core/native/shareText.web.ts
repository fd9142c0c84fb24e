/** Opens the share sheet, or downloads a text file in a browser without one. Dismissing it is not a failure. */
export async function shareText(title: string, message: string): Promise<void> {
  if (!navigator.share) return download(`${title}.txt`, message);
  try {
    await navigator.share({ title, text: message });
  } catch (error) {
    if ((error as Error).name !== 'AbortError') throw error;
  }
}

function download(fileName: string, text: string) {
  const link = document.createElement('a');
  link.href = `data:text/plain;charset=utf-8,${encodeURIComponent(text)}`;
  link.download = fileName;
  link.click();
}
