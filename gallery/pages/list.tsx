/*
 * Displays the kit's list pieces: settings rows, a Wi-Fi list, numbered steps and circle checks.
 * All data is written in place and nothing changes on a press, so what appears depends only on the
 * props.
 */
import { CircleCheck, NumberedListItem, SettingsSectionItem, WifiNetworkList } from '@/ui-kit';
import { State, States } from '../States';

/**
 * Satisfies the press handlers of rows and networks; one shared function is enough because none of
 * them has to react.
 */
const ignore = () => {};

/**
 * The networks step through four strengths, and only the first is connected. Long texts among the
 * rows and networks test wrapping or cutting. The step numbers are passed by hand, so a step
 * inserted between the two means renumbering what follows.
 */
export default function ListPage() {
  return (
    <States>
      <State name="settings rows">
        <SettingsSectionItem text="Notifications" leftIconName="profile" onPress={ignore} />
        <SettingsSectionItem text="Terms of service" variant="link" onPress={ignore} />
        <SettingsSectionItem
          text="A row with a text that is longer than the phone is wide"
          leftIconName="info"
          onPress={ignore}
        />
      </State>
      <State name="Wi-Fi networks">
        <WifiNetworkList
          wifiNetworks={[
            { name: 'maple street', isConnected: true, strength: 'wifiFull', onPress: ignore },
            { name: 'Garage', isConnected: false, strength: 'wifiThreeBars', onPress: ignore },
            {
              name: 'The neighbours from number seventeen',
              isConnected: false,
              strength: 'wifiTwoBars',
              onPress: ignore,
            },
            { name: 'Printer', isConnected: false, strength: 'wifiOneBar', onPress: ignore },
          ]}
        />
      </State>
      <State name="numbered steps">
        <NumberedListItem
          number={1}
          itemTitle="Open the door of your panel"
          itemSubtitle="The light inside shows what the panel is doing."
        />
        <NumberedListItem
          number={2}
          itemTitle="Press the button under the light until it turns blue"
        />
      </State>
      <State name="circle checks">
        <CircleCheck checked text="On weekdays" />
        <CircleCheck text="Every day" />
      </State>
    </States>
  );
}
