/*
 * Lists the people who have access to the current home, along with those whose invitation is still
 * pending, and opens the sheet that invites another. The list comes from the query in homeMembers,
 * and a skeleton stands in for it until there is data. The invite sheet is handed a check against
 * the same list.
 */
import { CardsSkeleton } from '@/gen3/components/CardsSkeleton';
import { SettingsScreenLayout } from '@/gen3/components/SettingsScreenLayout';
import { useAppState } from '@/gen3/state/appState';
import { siteNameSelector } from '@/gen3/state/selectors';
import { openSheet } from '@/shell/sheets';
import { useTranslation } from '@/texts/gen3';
import { Box, Button, TextType } from '@/ui-kit';
import { CARD_BORDER_RADIUS, CARD_HEIGHT } from '@/ui-kit/card/constants';
import { HomeMemberCard } from './HomeMemberCard';
import { useGetHomeMembersBySelectedSite } from './homeMembers';

/**
 * Shared by the list and its skeleton, so that the cards don't shift when the data arrives.
 */
const CARD_GAP = 12;

export function HomeMemberSettings() {
  const { t } = useTranslation();
  // Without a site name the subtitle's text stays empty, rather than showing a sentence with a gap
  // in it.
  const siteName = useAppState(siteNameSelector);
  // Undefined until the query has data, which shows the skeleton. An empty array shows no cards,
  // and the add button stays disabled in both cases.
  const members = useGetHomeMembersBySelectedSite().data?.usersWithAcceptance;

  // Someone who hasn't accepted yet can be invited again.
  const checkIfHomeMemberAlreadyExists = (email: string) =>
    members?.some(({ hasAccepted, user }) => hasAccepted && user?.email === email.trim()) ?? false;

  // A pending member may have an empty userId, so the key falls back to the email with "||", which
  // "??" wouldn't do for an empty string. A pending card has the email as its title, an accepted
  // one the full name with the email below.
  return (
    <SettingsScreenLayout
      testID="home-members"
      headerTitle={t('settings:homeMemberSetting.headerTitle')}
      headerSubtitle={[
        {
          text: siteName && t('settings:homeMemberSetting.headerSubtitle', { siteName }),
          textType: TextType.Text,
        },
      ]}
      showHeaderDivider
      showFooterDivider
      footerContent={
        <Button
          testID="add-home-member-button"
          variant="primary"
          label={t('settings:homeMemberSetting.addAHomeMember')}
          disabled={!members?.length}
          onPress={() => openSheet('AddHomeMember', { checkIfHomeMemberAlreadyExists })}
        />
      }
    >
      <Box gap={CARD_GAP} paddingVertical={24}>
        {members ? (
          members.map(({ hasAccepted, user }) => (
            <HomeMemberCard
              key={user?.userId || user?.email}
              title={(hasAccepted ? user?.fullName : user?.email) ?? ''}
              subtitle={
                hasAccepted ? (user?.email ?? '') : t('settings:homeMemberSetting.invitePending')
              }
            />
          ))
        ) : (
          <HomeMemberSettingsSkeleton />
        )}
      </Box>
    </SettingsScreenLayout>
  );
}

const HomeMemberSettingsSkeleton = () => (
  <CardsSkeleton
    testId="home-members-skeleton"
    isKeptInCloud
    cardHeight={CARD_HEIGHT}
    cardsRowGap={CARD_GAP}
    cardsBorderRadius={CARD_BORDER_RADIUS}
  />
);
