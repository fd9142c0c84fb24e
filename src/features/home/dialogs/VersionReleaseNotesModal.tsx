/*
 * Shows the release notes in an InfoDialog, headed by a version badge and today's date. The texts
 * come from the static releaseNotes array, and Section renders one entry of it, so new notes need
 * no change to the components. The dark scheme context is overridden for everything inside the
 * dialog.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { MONTHS } from '@/ui/clockTexts';
import { AppText } from '@/ui/controls/AppText';
import { Badge } from '@/ui/feedback/Badge';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { DarkSchemeContext } from '@/ui/theme/DarkSchemeContext';
import { primaryFill } from '@/ui/theme/primaryFill';
import { colors, ns } from '@/ui/theme/themeIndex';
import { getTones } from '@/ui/theme/tones';
import { InfoDialog } from './InfoDialog';

export interface ReleaseNoteSection {
  /**
   * Also the React key of its section, so titles must differ from each other.
   */
  title: string;
  icon: IconName;
  /**
   * Each text is its own React key, so a section must not hold the same text twice.
   */
  items: string[];
}

/** The notes of this build; update them for each release. */
export const releaseNotes: ReleaseNoteSection[] = [
  {
    title: 'Yeni Özellikler',
    icon: 'Sparkles',
    items: [
      'Ana sayfadan, oturumu kapatmadan şube değiştirebilirsiniz.',
      'Masa planı, diğer terminallerdeki değişiklikleri anında gösterir.',
      'Ekranı kilitleyip PIN koduyla kullanıcı değiştirebilirsiniz.',
      'Açık ve koyu tema arasında geçiş yapabilirsiniz.',
    ],
  },
  {
    title: 'İyileştirmeler',
    icon: 'ArrowUp',
    items: [
      'Şube aramasında "izmir" yazmak "İzmir" şubesini de bulur.',
      'Tutar alanlarında virgül de nokta da kullanılabilir.',
      'İş günü 24 saati aştığında ana sayfa sizi uyarır.',
    ],
  },
  {
    title: 'Hata Düzeltmeleri',
    icon: 'Bug',
    items: [
      'Bağlantı hatasından sonra yeniden gönderilen sipariş iki kez yazılmaz.',
      'Masa ayırma iptal edildiğinde ürünler adisyonuna geri döner.',
      'Uygulamayı yeniden başlatarak ekran kilidi aşılamaz.',
    ],
  },
];

interface VersionReleaseNotesModalProps {
  visible: boolean;
  /**
   * Given without a leading "v", which the badge adds: "2.1.0" is shown as "v2.1.0".
   */
  version: string;
  onClose: () => void;
}

/** Light in both themes. */
export function VersionReleaseNotesModal({ visible, version, onClose }: VersionReleaseNotesModalProps) {
  // Fixed on mount, so later renders show the same day. It is the device's current date, not a
  // stored release date. getMonth counts from 0, so MONTHS has to begin with January.
  const [today] = useState(() => new Date());
  if (!visible) return null;
  // A theme hook called in this component would read the scheme outside the provider that it
  // renders. The badge therefore takes its colour from getTones(false).
  return (
    <DarkSchemeContext value={false}>
      <InfoDialog title="Sürüm Notları" closeText="Anladım" onClose={onClose}>
        <View style={[ns.rowCenter, ns.gap3]}>
          <Badge text={`v${version}`} color={getTones(false).inverse} {...primaryFill} />
          <AppText variant="detail">
            {today.getDate()} {MONTHS[today.getMonth()]} {today.getFullYear()}
          </AppText>
        </View>
        {releaseNotes.map((section) => (
          <Section key={section.title} {...section} />
        ))}
      </InfoDialog>
    </DarkSchemeContext>
  );
}

const Section = ({ title, icon, items }: ReleaseNoteSection) => (
  <View style={ns.gap2}>
    <View style={[ns.rowCenter, ns.gap2]}>
      <Icon name={icon} size={16} color={colors.primary[500]} />
      <AppText weight="semibold" isHeading>
        {title}
      </AppText>
    </View>
    {items.map((item) => (
      <View key={item} style={[ns.row, ns.gap2]}>
        <View style={[styles.bullet, primaryFill]} />
        <AppText variant="detail" style={ns.flex1}>
          {item}
        </AppText>
      </View>
    ))}
  </View>
);

/**
 * The bullet takes 6 + 2 × 5 = 16 in width, the size of the section icon, and both rows use the
 * same gap, so the items line up under the title. A radius of 3 makes the 6 by 6 square a circle.
 */
const styles = StyleSheet.create({
  bullet: { width: 6, height: 6, marginTop: 6, marginHorizontal: 5, borderRadius: 3 },
});
