/*
 * Renders one block of a report page as a vertical stack: an optional heading, one card per
 * figure, then the caller's own children. A missing figure list adds no cards.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { ns } from '@/ui/theme/atomicStyles';
import { DetailCardInner, type Figure } from './DetailCardInner';
import { withPositions } from './withPositions';

interface ReportSectionProps {
  /**
   * An empty title counts as a missing one, so no blank heading takes up space.
   */
  title?: string;
  /** Shown as figure cards, before the children. */
  figures?: readonly Figure[];
  children?: ReactNode;
}

/** A heading with a stack of cards below it. */
export function ReportSection({ title, figures, children }: ReportSectionProps) {
  return (
    <View style={ns.gap2}>
      {title ? (
        <AppText variant="subtitle" weight="bold" isHeading>
          {title}
        </AppText>
      ) : null}
      {withPositions(figures).map(([figure, position]) => (
        <DetailCardInner key={position} {...figure} />
      ))}
      {children}
    </View>
  );
}
