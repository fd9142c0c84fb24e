import { useEffect, useRef } from 'react';
import { getDevicePosition } from '@/core/native/devicePosition';
import { getWeather, isWeatherAvailable } from '@/data/home/weatherService';
import { useUiStore } from '@/ui/store/uiStore';

const POSITION_REQUEST = {
  rationale: {
    title: 'Konum İzni',
    message: 'Hava durumu bilgisi için konumunuza erişmemiz gerekiyor.',
    buttonPositive: 'İzin Ver',
    buttonNegative: 'Reddet',
  },
  timeout: 10_000,
  maximumAge: 300_000,
};

/** Reads the weather once per mount. A refresh of the home screen reads it again. */
export function useWeather() {
  const { weather, weatherLoading } = useUiStore((ui) => ui.uiWeatherState);
  const hasStarted = useRef(false);
  useEffect(() => {
    if (hasStarted.current) return;
    hasStarted.current = true;
    void loadWeather();
  }, []);
  return { weather, isLoading: weatherLoading };
}

export async function loadWeather(): Promise<void> {
  // Checked first, so that a build without weather never asks for the location.
  if (!isWeatherAvailable()) return;
  const { uiSetWeather, uiSetWeatherLoading } = useUiStore.getState();
  uiSetWeatherLoading(true);
  try {
    const position = await getDevicePosition(POSITION_REQUEST);
    const weather = position && (await getWeather(position));
    if (weather) uiSetWeather(weather);
  } catch {
    // The weather is decoration: after a failure the previous reading stays, without a message.
  } finally {
    uiSetWeatherLoading(false);
  }
}
