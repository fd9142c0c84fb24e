import { apiConfigService } from '@/core/config/apiConfigService';
import { isSandboxMode } from '@/core/http/demoMode';
import type { Position } from '@/core/ports/position';
import type { WeatherInfo } from '@/ui/store/screenStateSlice';

interface WeatherResponse {
  name?: string;
  main?: { temp?: number };
  weather?: { main?: string }[];
}

export const isWeatherAvailable = (): boolean =>
  Boolean(apiConfigService.weatherAPIUrl && apiConfigService.weatherAPIKey) && !isSandboxMode();

/**
 * Returns null if the response holds no reading; throws on a connection error. It bypasses the HTTP client,
 * so the cloud's tokens never reach this outside service.
 */
export async function getWeather({ latitude, longitude }: Position): Promise<WeatherInfo | null> {
  const { weatherAPIUrl, weatherAPIKey } = apiConfigService;
  const query = `lat=${latitude}&lon=${longitude}&units=metric&appid=${encodeURIComponent(weatherAPIKey)}&lang=tr`;
  const response = await fetch(`${weatherAPIUrl}?${query}`);
  const { name, main, weather } = (await response.json()) as WeatherResponse;
  const current = weather?.[0];
  if (!current || typeof main?.temp !== 'number') return null;
  return {
    cityName: String(name ?? ''),
    // Rounding -0.5 gives -0.
    temperature: Math.round(main.temp) || 0,
    weatherType: String(current.main ?? ''),
  };
}
