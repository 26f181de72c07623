import { type ComponentProps, useState } from 'react';
import { POSTAL_CODE_SERVICE_URL } from '#app/foundation/settings.ts';
import { SuggestionInput } from '#app/foundation/ui/boxes/suggestion-input.tsx';
import { useLookup } from '#app/foundation/ui/boxes/use-lookup.ts';
import { findCities, type Place, placeKey } from './places.ts';

type CityInputProps = Omit<
  ComponentProps<typeof SuggestionInput<Place>>,
  'from' | 'itemKey' | 'onPick' | 'onValue' | 'children'
> & {
  onValue: (city: string) => void;
  onPick: (place: Place) => void;
  /** All places that fit what was typed lie in this state. */
  onState: (state: string, city: string) => void;
};

/** The box for a city or town, which finds them in all of India. */
export function CityInput({ onValue, onPick, onState, ...rest }: CityInputProps) {
  const [typed, setTyped] = useState('');
  const places = useLookup<Place>({ ask: (city, signal) => findCities(city, signal).catch(() => null), waitMs: 300 });
  const search = async (city: string) => {
    if (city.trim().length < 3 || !POSTAL_CODE_SERVICE_URL) return places.clear();
    const found = await places.search(city);
    const [first] = found ?? [];
    if (first && found?.every(({ state }) => state === first.state)) onState(first.state, city);
  };
  return (
    <SuggestionInput<Place>
      {...rest}
      // What was found for a typed city says nothing of one that was filled in since.
      from={rest.value === typed ? places : NO_PLACES}
      itemKey={placeKey}
      onValue={(city) => {
        setTyped(city);
        onValue(city);
        search(city);
      }}
      onPick={(place) => {
        places.clear();
        onPick(place);
      }}
    >
      {({ name, district, state }) => (
        <span>
          <strong>{name}</strong>
          {district.toLowerCase() !== name.toLowerCase() && `, ${district}`}, {state}
        </span>
      )}
    </SuggestionInput>
  );
}

const NO_PLACES = { found: [], isSlow: false };
