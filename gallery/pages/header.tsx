/*
 * Shows the header with a title alone and with its slots filled, then the footer in its default
 * layout and as a row. The pieces are here for their looks: no element or button has a handler, so
 * presses lead nowhere.
 */
import { Button, Footer, Header, HeaderElement, Icon, TextType } from '@/ui-kit';
import { State, States } from '../States';

/**
 * The subtitle is a list of runs, each with its own text type, which lets a link stand beside
 * plain text.
 */
export default function HeaderPage() {
  return (
    <States>
      <State name="title only">
        <Header title="Devices" />
      </State>
      <State name="everything">
        <Header
          title="Wi-Fi"
          subtitle={[
            { text: 'Your panel needs a network on 2.4 GHz.', textType: TextType.Text },
            { text: 'Learn more', textType: TextType.LinkText },
          ]}
          heroIcon={<Icon name="wifiFull" size={48} color="energy.solar" />}
          leftElement={<HeaderElement type="icon" icon="arrowBack" />}
          rightElement={<HeaderElement type="text" text="Help" />}
          withDivider
        />
      </State>
      <State name="footer">
        <Footer withDivider>
          <Button variant="primary" flavor="emphasized" label="Save" />
          <Button variant="tertiary" label="Cancel" />
        </Footer>
      </State>
      <State name="footer, in a row">
        <Footer flexDirection="row">
          <Button variant="primary" label="Save" paddingHorizontal={40} />
          <Button variant="secondary" label="Cancel" paddingHorizontal={40} />
        </Footer>
      </State>
    </States>
  );
}
