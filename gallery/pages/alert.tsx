/*
 * Puts alerts, tags and a loader on one page, grouped under captions. It holds no state, and the
 * gallery draws it twice, dark and light, since its name has none of the dark-only prefixes.
 */
import { Alert, Box, LoaderLockup, TagText } from '@/ui-kit';
import { State, States } from '../States';

/**
 * The first alert and the first tag pass no variant, so they show what the components do by
 * default; the others name theirs.
 */
export default function AlertPage() {
  return (
    <States>
      <State name="alert">
        <Alert title="Password changed" />
        <Alert
          variant="mild"
          title="The panel was offline for a while"
          subtitle="Some of today's history is missing."
        />
        <Alert
          variant="severe"
          title="The battery has stopped charging and needs a look by your installer"
          subtitle="Your home keeps running on the grid."
        />
      </State>
      <State name="tag text">
        <Box flexDirection="row" flexWrap="wrap" gap={8}>
          <TagText text="Not connected" />
          <TagText variant="yellow" text="Weak" />
          <TagText variant="green" text="Connected" />
          <TagText variant="blue" text="Updating" />
          <TagText variant="outlined" text="No internet" />
        </Box>
      </State>
      <State name="loader lockup">
        <LoaderLockup
          loadingMessage="Saving the password"
          moreInformationText="This can take a minute."
        />
      </State>
    </States>
  );
}
