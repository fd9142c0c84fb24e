import { Badge } from '@/ui/feedback/Badge';
import { ns } from '@/ui/theme/atomicStyles';
import { useIsDark } from '@/ui/theme/DarkSchemeContext';
import { getStatusColors, getStatusTone } from '../ticketFormats';

export function StatusBadge({ status }: { status: string | undefined }) {
  const { bg, text } = getStatusColors(status, useIsDark());
  if (!status) return null;
  // The status colour has too little contrast for small text, so it outlines the badge instead.
  return (
    <Badge
      text={status}
      tone={getStatusTone(status)}
      backgroundColor={bg}
      style={[ns.border, { borderColor: text }]}
    />
  );
}
