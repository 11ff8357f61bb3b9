/*
 * Checks the legacy lookups against the real table, both through `i18n.t` with full keys and
 * through `buildTranslate` with a branch prefix. The cases cover what the legacy setup does
 * differently from gen3: `%{name}` placeholders, lists returned without a special option, and
 * plural forms stored as child keys. The final test is decided by the compiler, not by assertions.
 */
import { buildTranslate, i18n } from '.';

describe('the texts of the legacy tree', () => {
  // `buildTranslate` only joins prefix and key with a dot, so 'errors' and 'logout.title' must
  // reach the same entry as 'errors.logout.title'.
  test('are the same by full key and through their branch', () => {
    const errors = buildTranslate('errors');
    expect(errors('logout.title')).toBe('Failed to log out');
    expect(i18n.t('errors.logout.title')).toBe(errors('logout.title'));
  });

  test('fill their placeholders and leave other percent signs alone', () => {
    expect(i18n.t('common.percent', { percent: 42 })).toBe('42%');
    // A placeholder starts with `%{`, so a bare `%` in a text is ordinary wording and needs no
    // escaping.
    expect(i18n.t('errors.invalidPercentage')).toBe('Must be between 0% and 100%');
    // The value must be inserted literally although each part has a meaning elsewhere: `$t(...)`
    // is i18next's nesting syntax, `$&` is a replacement pattern of `String.replace`, and
    // `%{email}` is the very placeholder being filled.
    expect(i18n.t('errors.emailExists', { email: '$t(errors.error) $& %{email}' })).toBe(
      'User with email $t(errors.error) $& %{email} already exists',
    );
    // An option that the text has no placeholder for is accepted and changes nothing.
    expect(i18n.t('screens.QuantifiedHome.Grid.subTitleGraphs', { source: 'CAISO' })).toBe(
      i18n.t('screens.QuantifiedHome.Grid.subTitleGraphs'),
    );
  });

  test('come as a new list where a sentence has several pieces', () => {
    // Values are filled in inside list items too: `brand` goes into the first of the two steps.
    const steps = i18n.t('screens.BackupCommunicationLost.steps.offGrid', { brand: 'Acme' });
    expect(steps).toHaveLength(2);
    expect(steps[0]).toBe('Confirm your home is on-grid through your Acme app.');

    // Removing an item from the returned list must not touch the table. If the stored array were
    // handed out, the next lookup would give two rules instead of three.
    i18n.t('common.passwordRules').pop();
    expect(i18n.t('common.passwordRules')).toEqual([
      'At least 10 characters',
      '1 number',
      '1 special character',
    ]);
  });

  // The count picks the child key: 1 leads to `gas.one`, while 0, 0.4 and 3 lead to `gas.other`. A
  // fraction below one is still plural in English.
  test.each([
    [0, 'gallons of gas worth'],
    [0.4, 'gallons of gas worth'],
    [1, 'gallon of gas worth'],
    [3, 'gallons of gas worth'],
  ])('with a count of %d speak of "%s"', (count, text) => {
    expect(i18n.t('screens.QuantifiedHome.Solar.carbonAvoided.gas', { count })).toBe(text);
  });

  test('reach all-digit keys', () => {
    // The entry under `1` is a list of three sentence pieces, so its length shows that the digit
    // was taken as a key and not as a position in a list.
    expect(buildTranslate('screens.PowerwallForgotChange')('1')).toHaveLength(3);
  });

  // Messages of the identity provider and the share sheet are recognised by these words.
  test.each([
    [
      'errors.temporaryPasswordExpired',
      'Temporary password has expired and must be reset by an administrator.',
    ],
    ['errors.userDidNotShare', 'User did not share'],
  ] as const)('keep %s word for word', (key, text) => {
    expect(i18n.t(key)).toBe(text);
  });

  test('refuse an unknown key and a missing value while compiling', () => {
    // @ts-expect-error no such text
    i18n.t('errors.nothing');
    // @ts-expect-error the text needs an email
    i18n.t('errors.emailExists');
    // @ts-expect-error no such branch
    buildTranslate('screens.Nowhere');
  });
});
