import { Linking } from 'react-native';
import { getAlertService } from '@/core/ports/alertService';
import { errorText } from '@/core/utils/errors';

/** Opens the address in another application. Shows a failure to the user and returns false. */
export async function tryOpenUrl(url: string): Promise<boolean> {
  try {
    if (!(await Linking.canOpenURL(url))) throw new Error(`Bu URL acilamadi: ${url}`);
    await Linking.openURL(url);
    return true;
  } catch (error) {
    showFailure(error, 'URL acilirken bir hata olustu');
    return false;
  }
}

async function openUrl(url: string): Promise<void> {
  await tryOpenUrl(url);
}

async function openUrlInBrowser(url: string): Promise<void> {
  try {
    await Linking.openURL(url);
  } catch (error) {
    showFailure(error, 'URL tarayicida acilirken bir hata olustu');
  }
}

/** Shows addresses without their query, which may hold a one-time login key. The platform's errors quote them. */
export const showFailure = (error: unknown, fallback: string) =>
  getAlertService().error(errorText(error, fallback).replace(/(:\/\/[^\s'"?]*)\?[^\s'"]*/g, '$1'));

const operations = { openUrl, openUrlInBrowser };

export const useLinkingAdapter = () => operations;
