/*
 * Shows the card and list skeletons under their export names, each drawn without props.
 */
import * as cards from '@/ui/skeletons/cardSkeletons';
import * as lists from '@/ui/skeletons/listSkeletons';
import { Sample } from '../Sample';

/**
 * Exports ending in Inner are skipped. A list skeleton would replace a card one of the same name.
 */
const shapes = Object.entries({ ...cards, ...lists }).filter(([name]) => !name.endsWith('Inner'));

export const SettingsSkeletons = () =>
  shapes.map(([name, Shape]) => (
    <Sample key={name} name={name}>
      <Shape />
    </Sample>
  ));
