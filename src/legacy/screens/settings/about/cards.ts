/*
 * Builds the props of the cards on the about screen: copyable ones for serial numbers and
 * versions, and a fixed one for the time zone. One builder serves a home with a single panel; the
 * other adds the panel's index to the test IDs.
 */
import { getTimezoneFormat } from '@/core/utilities';
import { copyToClipboard } from '@/legacy/components/copyToClipboard';
import type { InformationCardProps } from '@/legacy/components/settings/InformationCard';
import { InformationCardIconType } from '@/legacy/components/settings/informationCardIcons';
import { buildTranslate } from '@/texts/legacy';

export const aboutSystemString = buildTranslate('screens.SoftwareSerial');

/**
 * Values may be missing; copyCard then shows and copies an empty text. It calls copyToClipboard
 * while the card is built, and the function that this returns is the press handler.
 */
type Value = string | null | undefined;

/** A card that copies its text when pressed. */
export const copyCard = (value: Value, testID: string): InformationCardProps => ({
  text: value ?? '',
  iconType: InformationCardIconType.CLIPBOARD,
  onPress: copyToClipboard(value ?? ''),
  testID,
});

/**
 * Disabled because this card has no press action.
 */
const timeZoneCard = (timezone: Value, testID: string): InformationCardProps => ({
  text: getTimezoneFormat(timezone),
  disabled: true,
  testID,
});

export const getSinglePanelGroupData = (
  serialNumber: Value,
  firmwareVersion: Value,
  timezone: Value,
): InformationCardProps[] =>
  [
    { ...copyCard(serialNumber, 'panel-serial-number'), title: aboutSystemString('serialLabel') },
    { ...copyCard(firmwareVersion, 'panel-version'), title: aboutSystemString('softwareLabel') },
    {
      ...timeZoneCard(timezone, 'panel-time-zone'),
      title: aboutSystemString('panelTimeZoneLabel'),
    },
  ].map((card) => ({ ...card, containerStyle: { marginBottom: 24 } }));

/**
 * The index keeps test IDs apart when several panels are on the screen: index 1 gives
 * panel-version-1. The shared props are added to all three cards in the final map.
 */
export const getMultiPanelsGroupData = (
  serialNumber: Value,
  firmwareVersion: Value,
  index: number,
  timezone: Value,
): InformationCardProps[] =>
  [
    {
      ...copyCard(serialNumber, `panel-serial-number-${index}`),
      title: aboutSystemString('serialLabelMultiPanel'),
    },
    {
      ...copyCard(firmwareVersion, `panel-version-${index}`),
      title: aboutSystemString('softwareLabelMultiPanel'),
    },
    {
      ...timeZoneCard(timezone, `panel-time-zone-${index}`),
      title: aboutSystemString('panelTimeZoneLabelMultiPanel'),
    },
  ].map((card) => ({ ...card, titleInsideTouchable: true, containerStyle: { marginTop: 8 } }));
