/*
 * Shows the text variants, text tones and badges, along with a styled span inside a line that is
 * cut to one row. The samples are fixed and hold no state.
 */
import { AppText, type TextVariant } from '@/ui/controls/AppText';
import { Badge } from '@/ui/feedback/Badge';
import { ns } from '@/ui/theme/themeIndex';
import { Sample } from '../Sample';

/**
 * The type rejects a name that is no longer a variant, but a newly added variant has to be listed
 * here by hand.
 */
const VARIANTS: TextVariant[] = [
  'display',
  'headline',
  'title',
  'subtitle',
  'body',
  'label',
  'detail',
  'caption',
];
/**
 * Shared by the text and the badge samples. The text sample puts secondary and subtle in front,
 * which makes eight tones against six for badges.
 */
const BADGE_TONES = ['default', 'accent', 'danger', 'success', 'warning', 'info'] as const;

/**
 * The explicit {' '} in the span keeps the gap before the product name, as JSX drops whitespace at
 * a line break.
 */
export const Texts = () => (
  <>
    <Sample name="AppText, variants" style={ns.gap1}>
      {VARIANTS.map((variant) => (
        <AppText key={variant} variant={variant}>{`${variant}: 2 Çay, 1 Künefe`}</AppText>
      ))}
    </Sample>
    <Sample name="tones" style={[ns.rowWrap, ns.gap3]}>
      {(['secondary', 'subtle', ...BADGE_TONES] as const).map((tone) => (
        <AppText key={tone} tone={tone}>
          {tone}
        </AppText>
      ))}
    </Sample>
    <Sample name="a span, one line">
      <AppText lines={1}>
        <AppText variant="inherit" tone="success" weight="bold">
          [İKRAM]{' '}
        </AppText>
        Fıstıklı Kaymaklı Hatay Künefesi, yanında Maraş dondurması ile
      </AppText>
    </Sample>
    <Sample name="Badge" style={[ns.rowWrap, ns.gap2]}>
      {BADGE_TONES.map((tone) => (
        <Badge key={tone} tone={tone} text={tone} />
      ))}
      <Badge tone="warning" icon="Layers" text="Kombo" />
      <Badge text={3} />
    </Sample>
  </>
);
