/*
 * Draws one member as a row that screen readers take as a single item, without the avatar.
 * `initialsOf` splits the name at spaces and takes a whole character from each part: 'alex  rivera
 * ' gives A, nothing, R and nothing, so AR. Somebody without a name is shown by e-mail address
 * alone.
 */
import { StyleSheet, View } from 'react-native';
import { ProfilePic } from '@/legacy/components/ProfilePic';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import type { HomeMember } from '@/store/building';
import { i18n } from '@/texts/legacy';

/**
 * Picked by the row's position, in turn: index 4 of three pairs gives 1, the blue one. A member's
 * colours therefore change if their place in the list does.
 */
const avatarColors = [
  { backgroundColor: PaletteTavelin.greenOpaque, textColor: PaletteTavelin.green100 },
  { backgroundColor: PaletteTavelin.blueOpaque, textColor: PaletteTavelin.blue700 },
  { backgroundColor: PaletteTavelin.orangeOpaque15, textColor: PaletteTavelin.orange300 },
];

/** A blank for somebody without a name: with no text at all the avatar would show a panel. */
export const initialsOf = (fullName?: string | null): string =>
  (fullName ?? '')
    .split(' ')
    .map(([first = '']) => first.toUpperCase())
    .join('') || ' ';

export function MemberRow({ member, index }: { member: HomeMember; index: number }) {
  // Every status but `CONFIRMED`, even a missing one, shows the invitation as pending.
  const { fullName, email, cognitoUserStatus } = member;
  return (
    <View accessible role="listitem" style={styles.row} testID={`home-member-${email}`}>
      <View aria-hidden>
        <ProfilePic
          {...avatarColors[index % avatarColors.length]}
          avatarText={initialsOf(fullName)}
          disabledBorder
        />
      </View>
      <View style={styles.lines}>
        {!!fullName && <Text style={styles.name}>{fullName}</Text>}
        <Text style={styles.email}>{email}</Text>
        {cognitoUserStatus !== 'CONFIRMED' && (
          <Text style={styles.pending}>{i18n.t('screens.HomeMembers.invitePending')}</Text>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 8,
    padding: 10,
    borderRadius: 12,
    backgroundColor: PaletteTavelin.black500,
  },
  lines: { flex: 1, rowGap: 2 },
  name: { ...TextStyles.labelLarge, color: PaletteTavelin.white100 },
  email: { ...TextStyles.paragraph, color: PaletteTavelin.gray600 },
  pending: { ...TextStyles.labelSmall, color: PaletteTavelin.orange300 },
});
