import { nativeApplicationVersion } from 'expo-application';
import appConfig from '../../../app.json';

/** The browser has no installed package to ask, so it uses the version it was built with. */
export const appVersion: string = nativeApplicationVersion ?? appConfig.expo.version;
