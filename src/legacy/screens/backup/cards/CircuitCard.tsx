/*
 * Draws one circuit card: an arrow strip on each side, and between them the name above the two
 * time estimates. It decides nothing itself, as the estimates arrive as finished texts. Whether an
 * estimate is `undefined`, empty or filled controls both the strength of the arrow and what stands
 * in its place.
 */
import { StyleSheet, View } from 'react-native';
import { useIsChargeUnknown } from '@/legacy/components/cards/useIsChargeUnknown';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { Skeleton } from '@/ui-kit/skeleton/Skeleton';
import { CARD_RADIUS, utilsObject } from '../layout';
import { ArrowBorder } from './ArrowBorder';
import { Shadow } from './Shadow';

/**
 * An `undefined` estimate fades the arrow on that side. An empty string keeps the arrow at full
 * strength, since the move exists and only its time is unknown.
 */
export interface CircuitCardProps {
  enable: boolean;
  spaceName: string;
  previousPriorityEstimation?: string;
  nextPriorityEstimation?: string;
}

const shadowConfig = {
  borderRadius: CARD_RADIUS,
  topShadowColor: PaletteTavelin.gray2100,
  bottomShadowColor: PaletteTavelin.black900,
};
/**
 * The card has a fixed height, so large system fonts may enlarge its text by a fifth at most.
 */
const cardText = { maxFontSizeMultiplier: 1.2, adjustsFontSizeToFit: false };

/** A circuit, with the backup time that a move to either side costs or gains. */
export const CircuitCard = ({
  enable,
  spaceName,
  previousPriorityEstimation: loss,
  nextPriorityEstimation: gain,
}: CircuitCardProps) => (
  <Shadow
    shadowConfig={shadowConfig}
    style={[styles.size, !enable && styles.dimmed]}
    testID="backup-priorities-circuit-card-shadow"
  >
    <View style={styles.card}>
      <ArrowBorder isRightBorder={false} enable={enable && loss !== undefined} />
      <View style={styles.middle}>
        <View style={styles.name}>
          <Text
            {...cardText}
            p
            align="center"
            numberOfLines={2}
            color={enable ? PaletteTavelin.white100 : PaletteTavelin.gray300}
          >
            {spaceName}
          </Text>
        </View>
        {enable && (
          <View style={styles.times}>
            <Estimate sign="-" time={loss} />
            <Estimate sign="+" time={gain} />
          </View>
        )}
      </View>
      <ArrowBorder enable={enable && gain !== undefined} />
    </View>
  </Shadow>
);

/**
 * The empty `View` is needed: the row spreads its children with `space-between`, so without it a
 * lone gain would slide to the left edge.
 */
function Estimate({ sign, time }: { sign: '-' | '+'; time?: string }) {
  // Called before the early return, because hooks must run in the same order on each render.
  const isChargeUnknown = useIsChargeUnknown();
  if (time) return <Text {...cardText} style={styles.time}>{`${sign} ${time}`}</Text>;
  // The skeleton appears only while the charge is unknown; an empty time for another reason leaves
  // the place blank.
  return time === '' && isChargeUnknown ? (
    <Skeleton
      width={50}
      height={8}
      borderRadius={4}
      backgroundColor={PaletteTavelin.gray1900}
      highlightColor={PaletteTavelin.gray1600}
    />
  ) : (
    <View />
  );
}

/**
 * `overflow: 'hidden'` clips the content to the card's rounded corners. Name and times share the
 * height 60 to 40; when the times are left out, the name is centred in the card.
 */
const styles = StyleSheet.create({
  size: { width: utilsObject.circuitCardWidth, height: utilsObject.circuitCardHeight },
  dimmed: { opacity: 0.4 },
  card: {
    flex: 1,
    flexDirection: 'row',
    borderRadius: CARD_RADIUS,
    overflow: 'hidden',
    backgroundColor: PaletteTavelin.black200,
  },
  middle: { flex: 1, justifyContent: 'center', paddingHorizontal: 12 },
  name: { height: '60%', justifyContent: 'center' },
  times: {
    height: '40%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  time: { ...TextStyles.labelSmall, color: PaletteTavelin.gray400, fontVariant: ['tabular-nums'] },
});
