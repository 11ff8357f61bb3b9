import { useEffect, useState } from 'react';
import type { Timestamp } from '@/messages/google/protobuf/timestamp';
import { useTranslation } from '@/texts/gen3';

const MINUTE = 60_000;

/** "5 min ago", kept up to date. Empty for an insight that doesn't say when it was made. */
export function useTimeStampString({ seconds }: Timestamp): string {
  const { t } = useTranslation();
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    const timer = setInterval(() => setNow(Date.now()), MINUTE);
    return () => clearInterval(timer);
  }, []);

  const madeAt = Number(seconds) * 1000;
  if (!madeAt) return '';
  // The phone's clock may be behind the service's.
  const minute = Math.max(Math.floor((now - madeAt) / MINUTE), 1);
  const hour = Math.floor(minute / 60);
  const day = Math.floor(hour / 24);
  if (day) return t('home.insight.timeStamp.inDay', { day, count: day });
  if (hour) return t('home.insight.timeStamp.inHour', { hour, count: hour });
  return t('home.insight.timeStamp.inMinute', { minute });
}
