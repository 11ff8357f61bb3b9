/*
 * Checks the gen3 texts through the real, already initialised instance, so wording, plural choice
 * and interpolation settings are exercised together. Importing the module is enough setup, because
 * `init()` runs there synchronously. The last test is for the compiler and asserts nothing at run
 * time.
 */
import { gen3Texts } from '.';

const { t } = gen3Texts;

describe('the texts of the gen3 tree', () => {
  // English uses the singular for 1 alone, so 0 takes the plural form. 1500 shows that counts stay
  // ungrouped: "1500 hrs", not "1,500 hrs".
  test.each([
    [0, '0 hrs', '0 mins'],
    [1, '1 hr', '1 min'],
    [1500, '1500 hrs', '1500 mins'],
  ])('count %d as "%s" and "%s"', (count, hours, minutes) => {
    expect(t('common:timeInHours', { count })).toBe(hours);
    expect(t('common:timeInMinutes', { count })).toBe(minutes);
  });

  test('write placeholder values as they are', () => {
    expect(t('home.energyConsumption.topBreakers', { count: 5 })).toBe('TOP 5 BREAKERS');
    // Both numbers are above 999, so a formatter that groups digits would turn 1003 into "1,003"
    // and fail here.
    expect(
      t('breakerDetails.header.twoPoleSpaceSubtitle', { tabNumber1: 1003, tabNumber2: 1005 }),
    ).toBe('Space 1003 & 1005');
    expect(t('kindra.banner.labels.paused', { breakerName: 'Washer & dryer' })).toBe(
      'Washer & dryer paused',
    );
    // With i18next's default escaping, the apostrophe and angle brackets would come out as HTML
    // entities.
    expect(t('panelView.editPanel.title', { panelName: "Ann's <barn>" })).toBe("Edit Ann's <barn>");
  });

  test('come as a list on request', () => {
    // The gen3 instance doesn't set `returnObjects` globally, so a call that wants the array must
    // ask for it itself.
    expect(
      t('settings:connectivityList.connectionHelpSheet.poorWifi.description', {
        returnObjects: true,
      }),
    ).toHaveLength(3);
  });

  test('belong to the home namespace when none is named', () => {
    expect(t('home:tabBar.home')).toBe(t('tabBar.home'));
  });

  // Each directive demands a type error on the line after it. If the key types ever widened to
  // plain strings, the directives would be unused and type checking would fail.
  test('refuse an unknown key while compiling', () => {
    // @ts-expect-error no such text
    t('common:nothing');
    // @ts-expect-error no such text
    t('tabBar.nothing');
  });
});
