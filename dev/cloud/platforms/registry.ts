/*
 * Looks up scripted platforms by name and keeps one account per platform in each world. Both
 * functions refuse an unknown name with 404.
 */
import { Refusal } from '../refusal';
import type { World } from '../types';
import { getir } from './getir';
import { kiraz } from './kiraz';
import { migros } from './migros';
import type { PlatformAccount, ScriptedPlatform } from './platform';
import { trendyol } from './trendyol';
import { yemeksepeti } from './yemeksepeti';

const PLATFORMS: Record<string, ScriptedPlatform> = { yemeksepeti, getir, trendyol, migros, kiraz };

export function platformNamed(name: string): ScriptedPlatform {
  const platform = PLATFORMS[name];
  if (!platform) throw new Refusal(`Bilinmeyen platform: ${name}`, 404);
  return platform;
}

export function accountOf(world: World, name: string): PlatformAccount {
  // Checked first, so that a mistyped name leaves no account behind.
  platformNamed(name);
  world.platforms ??= {};
  // Created on first use; later calls get the same object, so commands and routes see each other's
  // changes.
  world.platforms[name] ??= { received: [], orders: [], tokens: [], faults: [], state: {} };
  return world.platforms[name];
}
