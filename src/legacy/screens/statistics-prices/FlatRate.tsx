import { useState } from 'react';
import { i18n } from '@/texts/legacy';
import { PriceField } from './PriceField';
import { asPrice, validateOffPeakRate } from './prices';
import { Step } from './Step';
import { translate } from './texts';

interface FlatRateProps {
  /** The stored rate, which the form starts from. */
  flatRate: number;
  /** While hidden, the form keeps what was typed. */
  isVisible: boolean;
  /** Called on every change, so that the shown rate is the one to save. The stored rate needs no saving. */
  setSaveButtonState: (isSaveDisabled: boolean, price: string) => void;
}

export function FlatRate({ flatRate, isVisible, setSaveButtonState }: FlatRateProps) {
  const [typed, setTyped] = useState<string>();
  if (!isVisible) return null;

  const change = (price: string) => {
    setTyped(price);
    setSaveButtonState(Number(price) === flatRate || !validateOffPeakRate(price), price);
  };
  return (
    <Step number={2} title={translate('utilityRate')}>
      <PriceField
        aria-label={translate('utilityRate')}
        placeholder={translate('utilityRatePlaceHolder', { cent: asPrice(0) })}
        price={typed ?? asPrice(flatRate)}
        onChange={change}
        isMarked={typed !== undefined}
        problem={
          validateOffPeakRate(typed) ? undefined : i18n.t('errors.invalidFlatDollarUnitRate')
        }
        testID="flat-rate-form-text-input"
      />
    </Step>
  );
}
