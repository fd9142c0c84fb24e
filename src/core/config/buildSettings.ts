/**
 * Everything that differs between deployments. The bundler puts the values in when it builds,
 * so each one has to be read by its full name.
 */
export const buildSettings = {
  serverMode: process.env.EXPO_PUBLIC_SERVER_MODE ?? '',
  cloud: {
    ServerPROD: process.env.EXPO_PUBLIC_CLOUD ?? '',
    ServerTEST: process.env.EXPO_PUBLIC_CLOUD_TEST ?? '',
    ServerDEV: process.env.EXPO_PUBLIC_CLOUD_DEV ?? '',
    LocalDocker: process.env.EXPO_PUBLIC_CLOUD_LOCAL_DOCKER ?? '',
    LocalWithSSL: process.env.EXPO_PUBLIC_CLOUD_LOCAL_SSL ?? '',
    LocalWithoutSSL: process.env.EXPO_PUBLIC_CLOUD_LOCAL ?? '',
    NativeLocal: process.env.EXPO_PUBLIC_CLOUD_NATIVE_LOCAL ?? '',
    QuvlanLocal: process.env.EXPO_PUBLIC_CLOUD_QUVLAN_LOCAL ?? '',
  },
  appSecret: process.env.EXPO_PUBLIC_APP_SECRET ?? '',
  captchaSiteKey: process.env.EXPO_PUBLIC_CAPTCHA_SITE_KEY ?? '',
  weatherApiUrl: process.env.EXPO_PUBLIC_WEATHER_API_URL ?? '',
  weatherApiKey: process.env.EXPO_PUBLIC_WEATHER_API_KEY ?? '',
  yemeksepetiPlugin: process.env.EXPO_PUBLIC_YS_PLUGIN ?? '',
  yemeksepetiMiddleware: process.env.EXPO_PUBLIC_YS_MIDDLEWARE ?? '',
  productionWebHosts: (process.env.EXPO_PUBLIC_WEB_HOSTS ?? '').split(',').filter(Boolean),
  shopApi: process.env.EXPO_PUBLIC_SHOP_API ?? '',
  shopApiTest: process.env.EXPO_PUBLIC_SHOP_API_TEST ?? '',
  shopLogin: process.env.EXPO_PUBLIC_SHOP_LOGIN ?? '',
  shopLoginTest: process.env.EXPO_PUBLIC_SHOP_LOGIN_TEST ?? '',
  updateUrl: process.env.EXPO_PUBLIC_UPDATE_URL ?? '',
  demoCredential: process.env.EXPO_PUBLIC_DEMO_CREDENTIAL ?? 'revuzuve',
  demoShortcutPassword: process.env.EXPO_PUBLIC_DEMO_SHORTCUT_PASSWORD ?? '',
  demoAccountEmail: process.env.EXPO_PUBLIC_DEMO_ACCOUNT_EMAIL ?? '',
  demoAccountPassword: process.env.EXPO_PUBLIC_DEMO_ACCOUNT_PASSWORD ?? '',
};
