/*
 * Shows the bank campaign on the home screen in a form that suits the device: a picture with a
 * button below it on a tablet, and a notice row elsewhere. CampaignOffer decides whether there is
 * an offer to show, and HalkbankCampaignCard picks the form. On a tablet only the button reacts to
 * a press, not the picture.
 */
import { Image, useWindowDimensions, View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';
import { useDeviceType } from '@/ui/useDeviceType';
import type { HomeViewProps } from '../views/homeViewProps';
import { NoticeRow } from '../views/panels/noticeRows';

const TITLE = 'Halkbank Kampanyası';
const PICTURE_RATIO = 51 / 35;
/** A taller picture would push the lock button off the screen. */
const MAX_SHARE_OF_HEIGHT = 0.23;

interface CampaignCardProps {
  onPress: () => void;
  imageUrl?: string;
}

/**
 * Without a press handler the offer stays hidden even if it is marked visible, so no card appears
 * that leads nowhere.
 */
export const CampaignOffer = ({ halkbankVisible, halkbankImageUrl, onHalkbankDetails }: HomeViewProps) =>
  halkbankVisible &&
  onHalkbankDetails && <HalkbankCampaignCard onPress={onHalkbankDetails} imageUrl={halkbankImageUrl} />;

export function HalkbankCampaignCard(card: CampaignCardProps) {
  const { isTablet } = useDeviceType();
  return isTablet ? (
    <PictureCard {...card} />
  ) : (
    <NoticeRow icon="Building2" title={TITLE} detail="Detayları görüntüle" onPress={card.onPress} />
  );
}

function PictureCard({ onPress, imageUrl }: CampaignCardProps) {
  const tones = useTones();
  // Limits the height by way of the width, since aspectRatio ties the two. In a window 1000 high
  // the picture may be 230 high, so maxWidth is 230 * 51 / 35, about 335.
  const maxWidth = useWindowDimensions().height * MAX_SHARE_OF_HEIGHT * PICTURE_RATIO;
  return (
    <View style={[ns.itemsCenter, ns.gap2]}>
      <View style={[ns.wFull, ns.roundedXl, ns.overflowHidden, { maxWidth, aspectRatio: PICTURE_RATIO }]}>
        <Image
          source={imageUrl ? { uri: imageUrl } : require('@/assets/images/halk-bankasi.png')}
          accessibilityLabel={TITLE}
          resizeMode="contain"
          style={[ns.wFull, ns.hFull]}
        />
      </View>
      <Card isPadded={false} onPress={onPress} style={[ns.rowCenter, ns.gap2, ns.px4, ns.py3]}>
        <AppText variant="label">Detayları gör</AppText>
        <Icon name="ArrowRight" size={12} color={tones.secondary} />
      </Card>
    </View>
  );
}
