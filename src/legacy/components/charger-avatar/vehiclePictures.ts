/*
 * Finds the picture for a vehicle by its make and model, and holds a logo for each make. The
 * models are written down grouped by picture, and when the module loads they are turned into
 * nested maps from make to model to picture, which the lookup reads. A personalization goes
 * through `getDriveAvatarIconKey` to `getDriveIconKey`, and whatever the maps don't know ends at
 * `defaultDriveKey`. The table of logos stands apart: the lookup never falls back to it, and it
 * has no entry for `Generic`.
 */
import { WexoDriveIconKey as Picture } from '@/legacy/components/CustomIcon';
import type { WexoDriveData } from '@/store/wexoDrive';

/** The picture of a vehicle that the tables don't know. */
export const defaultDriveKey = Picture.GENERIC;

/** The models that each picture stands for, spelled exactly as they are reported. */
const modelsByPicture: Record<string, [picture: Picture, ...models: string[]][]> = {
  Audi: [
    [Picture.AUDI_A3, 'A3', 'A3 Sportback e-tron'],
    [Picture.AUDI_A7, 'A7'],
    [Picture.AUDI_A8, 'A8'],
    [
      Picture.AUDI_E_TRON,
      'e-tron',
      'e-tron S',
      'e-tron Sportback',
      'e-tron Sportback S',
      'e-tron SUV',
    ],
    [Picture.AUDI_Q4_SPORT, 'Q4 e-tron', 'Q4 Sportback e-tron'],
    [Picture.AUDI_Q5, 'Q5', 'Q5 TFSI e'],
    [Picture.AUDI_Q7, 'Q7', 'Q7 e-tron', 'Q7 TFSI e'],
    [Picture.AUDI_E_TRON_GT, 'e-tron GT', 'RS e-tron GT'],
  ],
  Bentley: [[Picture.BENTLEY_BENTAGYA_HYBRID, 'Bentagya Hybrid']],
  BMW: [
    [Picture.BMW_225, '225xe iPerformance'],
    [Picture.BMW_320E, '320e'],
    [Picture.BMW_330E, '330e', '330e iPerformance', '330e xDrive'],
    [Picture.BMW_530E, '530e', '530e iPerformance', '530e xDrive', '530e xDrive iPerformance'],
    [Picture.BMW_740E, '740e iPerformance', '740Le xDrive iPerformance'],
    [Picture.BMW_745E, '745e', '745Le xDrive'],
    [
      Picture.BMW_I3,
      'i3',
      'i3 (+ REX)',
      'i3 120',
      'i3 120 REX',
      'i3 94',
      'i3 94 (+ REX)',
      'i3 94 REX',
      'i3s 120',
      'i3s 120 REX',
      'i3s 94',
      'i3s 94 REX',
    ],
    [Picture.BMW_I4, 'i4', 'i4 M50', 'i4 eDrive40'],
    [Picture.BMW_I7, 'i7'],
    [Picture.BMW_I8, 'i8'],
    [Picture.BMW_IX, 'iX xDrive40', 'iX xDrive50'],
    [Picture.BMW_X3, 'iX3', 'iX3 M Sport', 'X3', 'X3 xDrive30e'],
    [Picture.BMW_X2, 'X1 xDrive25e', 'X2 xDrive25e'],
    [Picture.BMW_X5, 'X5', 'X5 xDrive40e iPerformance', 'X5 xDrive45e'],
  ],
  Cadillac: [
    [Picture.CADILLAC_ELR, 'ELR'],
    [Picture.CADILLAC_LYRIQ, 'Lyriq'],
  ],
  Chevrolet: [
    [Picture.CHEVY_BOLT, 'Bolt', 'Bolt EUV', 'Bolt EV'],
    [Picture.CHEVY_EQUINOX, 'Equinox'],
    [Picture.CHEVY_SPARK, 'Spark EV'],
    [Picture.CHEVY_VOLT, 'Volt'],
  ],
  Chrysler: [[Picture.CHRYSLER_PACIFICA_HYBRID, 'Pacifica Hybrid']],
  Ferrari: [[Picture.FERRARI_SF90_STRADALE, 'SF90 Stradale']],
  Fisker: [[Picture.FISKER_OCEAN, 'Ocean']],
  Ford: [
    [Picture.FORD_ESCAPE, 'Escape'],
    [Picture.FORD_CMAX, 'C-MAX Hybrid/Energi'],
    [Picture.FORD_FOCUS_EV, 'Focus Electric'],
    [Picture.FORD_FUSION, 'Fusion Hybrid/Energi', 'Fusion Hybrid/PHEV'],
    [Picture.FORD_KUGA, 'Kuga'],
    [Picture.FORD_KUGA_VIGNALE, 'Kuga Vignale'],
    [Picture.FORD_LIGHTNING, 'F-150', 'F-150 Lightning'],
    [Picture.FORD_MACH_E, 'Mustang Mach-E'],
  ],
  Generic: [[Picture.GENERIC, 'generic']],
  Honda: [[Picture.HONDA_CLARITY, 'Clarity']],
  Hyundai: [
    [Picture.HYUNDAI_IONIQ, 'IONIQ', 'IONIQ ELECTRIC', 'IONIQ PLUGIN HYBRID', 'IONIQ 5', 'IONIQ 6'],
    [Picture.HYUNDAI_KONA, 'Kona'],
    [Picture.HYUNDAI_SANTA_FE, 'Santa Fe', 'SANTA FE PLUGIN HYBRID'],
    [Picture.HYUNDAI_SONATA, 'SONATA PLUGIN HYBRID'],
    [Picture.HYUNDAI_TUSCON, 'Tuscon', 'TUCSON PLUGIN HYBRID'],
  ],
  Jaguar: [[Picture.JAGUAR_IPACE, 'E-Pace', 'F-Pace', 'I-Pace', 'I-PACE']],
  Jeep: [
    [Picture.JEEP_GRAND_CHEROKEE, 'Grand Cherokee'],
    [Picture.JEEP_WRANGLER, 'Wrangler', 'Wrangler Unlimited', 'Wrangler Unlimited 4xe'],
  ],
  Karma: [[Picture.KARMA_REVERO_GT, 'Revero GT']],
  Kia: [
    [Picture.KIA_EV6, 'EV6'],
    [Picture.KIA_E_SOUL, 'Soul', 'E-SOUL'],
    [Picture.KIA_NIRO, 'Niro', 'E-NIRO', 'NIRO', 'NIRO PHEV'],
    [Picture.KIA_SORENTO, 'Sorento', 'SORENTO'],
  ],
  'Land Rover': [
    [Picture.LAND_ROVER_RANGE_ROVER, 'Range Rover', 'Range Rover PHEV'],
    [Picture.LAND_ROVER_RANGE_ROVER_SPORT, 'Sport'],
  ],
  Lexus: [[Picture.LEXUS_NX, 'NX', 'NX 450h+ Luxury 5-DOOR SUV 4X4']],
  Lincoln: [
    [Picture.LINCOLN_AVIATOR, 'Aviator'],
    [Picture.LINCOLN_CORSAIR, 'Corsair'],
  ],
  Lucid: [[Picture.LUCID_AIR, 'LucidAir']],
  Mercedes: [[Picture.MERCEDES_S560E, 'S 560E']],
  Mini: [
    [Picture.MINI_COOPER, 'Cooper', 'Cooper S E ALL4', 'Cooper SE', 'Cooper SE ALL4'],
    [Picture.MINI_COUNTRYMAN, 'Countryman'],
  ],
  Mitsubishi: [[Picture.MITSUBISHI_OUTLANDER, 'Outlander']],
  Nissan: [[Picture.NISSAN_LEAF, 'LEAF', 'Leaf']],
  Polestar: [[Picture.POLESTAR_2, '2']],
  Porsche: [
    [Picture.PORSCHER_CAYENNE_S, 'Cayenne S'],
    [Picture.PORSCHE_PANAMERA, 'Panamera'],
    [Picture.PORSCHE_TAYCAN, 'Taycan'],
  ],
  Renault: [[Picture.RENAULT_ZOE, 'Zoe', 'ZOE']],
  Rivian: [
    [Picture.RIVIAN_R1S, 'R1S'],
    [Picture.RIVIAN_R1T, 'R1T'],
  ],
  Subaru: [[Picture.SUBARU_CROSSTEK, 'Crosstek']],
  Tesla: [
    [Picture.TESLA_MODEL_3, 'Model 3'],
    [Picture.TESLA_MODEL_S, 'Model S'],
    [Picture.TESLA_MODEL_X, 'Model X'],
    [Picture.TESLA_MODEL_Y, 'Model Y'],
  ],
  Toyota: [
    [Picture.TOYOTA_BZX4, 'bZ4X AWD LIMITED'],
    [Picture.TOYOTA_PRIUS_2021, 'Prius'],
    [
      Picture.TOYOTA_PRIUS,
      'PRIUS PRIME',
      'PRIUS PRIME ADVANCED',
      'PRIUS PRIME LE',
      'PRIUS PRIME Limited',
      'PRIUS PRIME XLE',
    ],
    [
      Picture.TOYOTA_RAV_4,
      'RAV4',
      'RAV4 PRIME XSE 4WD L4 CVT',
      'RAV4 PRIME XSE AWD SUV',
      'RAV4 Prime',
    ],
  ],
  Volvo: [
    [Picture.VOLVO_S60, 'S60'],
    [Picture.VOLVO_S90, 'S90'],
    [Picture.VOLVO_V60, 'V60'],
    [Picture.VOLVO_XC40_2022, 'XC40'],
    [Picture.VOLVO_XC60, 'XC60'],
    [Picture.VOLVO_XC90, 'XC90'],
  ],
  Volkswagen: [
    [Picture.VW_ID4, 'ID4'],
    [
      Picture.VW_E_GOLF,
      'Golf 1,4 GTE P 110 TSID6F',
      'Golf 1,4 GTEBMHY110TSI D6F',
      'Golf 1,4 StyleP 110 TSID6F',
      'e-Golf',
      'e-GOLF COMFO 100 E1F',
    ],
    [
      Picture.VW_PASSAT_EV,
      'PASSAT Li 1.4GTE P 115 TSID6F',
      'PASSAT Lim. GTEBMHY115 D6F',
      'PASSAT Va 1.4GTE P 115 TSID6F',
      'PASSAT Var. GTEBMHY115 D6F',
      'Passat Variant GTE',
    ],
    [Picture.VW_TIGUAN, 'Tiguan 1.4 Ele P 110TSI D6F', 'Tiguan 1.4 R-L P 110TSI D6F'],
    [Picture.VW_TOUAREG, 'Touareg 3.0 Ele P 250TSI A8A'],
    [Picture.VW_E_UP, 'e-up!', 'e-up! move E 61 E1F'],
  ],
};

/**
 * Turns the table above inside out, once at load. In each entry the first element is the picture
 * and the rest are models, so `[Picture.AUDI_Q5, 'Q5', 'Q5 TFSI e']` becomes two pairs that lead
 * to the same picture. List a model only once within a make, because a later entry would silently
 * replace an earlier one; the same name under two makes doesn't clash. These are maps and not
 * plain objects, so a make called 'constructor' finds nothing instead of an inherited member.
 */
export const driveAvatarIconByMakersAndModels: ReadonlyMap<
  string,
  ReadonlyMap<string, Picture>
> = new Map(
  Object.entries(modelsByPicture).map(([make, pictures]) => [
    make,
    new Map(pictures.flatMap(([picture, ...models]) => models.map((model) => [model, picture]))),
  ]),
);

/** The logo of each make. */
export const driveAvatarByMake: Readonly<Record<string, Picture>> = {
  Audi: Picture.AUDI_MAKE,
  Bentley: Picture.BENTLEY_MAKE,
  BMW: Picture.BMW_MAKE,
  Cadillac: Picture.CADILLAC_MAKE,
  Chevrolet: Picture.CHEVY_MAKE,
  Chrysler: Picture.CHRYSLER_MAKE,
  Ferrari: Picture.FERRARI_MAKE,
  Fisker: Picture.FISKER_MAKE,
  Ford: Picture.FORD_MAKE,
  Honda: Picture.HONDA_MAKE,
  Hyundai: Picture.HYUNDAI_MAKE,
  Jaguar: Picture.JAGUAR_MAKE,
  Jeep: Picture.JEEP_MAKE,
  Karma: Picture.KARMA_MAKE,
  Kia: Picture.KIA_MAKE,
  'Land Rover': Picture.LAND_ROVER_MAKE,
  Lexus: Picture.LEXUS_MAKE,
  Lincoln: Picture.LINCOLN_MAKE,
  Lucid: Picture.LUCID_MAKE,
  Mercedes: Picture.MERCEDES_MAKE,
  Mini: Picture.MINI_MAKE,
  Mitsubishi: Picture.MITSUBISHI_MAKE,
  Nissan: Picture.NISSAN_MAKE,
  Polestar: Picture.POLESTAR_MAKE,
  Porsche: Picture.PORSCHE_MAKE,
  Renault: Picture.RENAULT_MAKE,
  Rivian: Picture.RIVIAN_MAKE,
  Subaru: Picture.SUBARU_MAKE,
  Tesla: Picture.TESLA_MAKE,
  Toyota: Picture.TOYOTA_MAKE,
  Volvo: Picture.VOLVO_MAKE,
  Volkswagen: Picture.VW_MAKE,
};

/**
 * Looks up the make first and then the model within it. An unknown make stops the lookup at the
 * first `?.`, an unknown model gives undefined, and both end at the generic picture; so does a
 * null or undefined make or model. Case and spaces count: 'Tesla' with 'Model 3' finds its
 * picture, while 'Tesla' with 'model 3' is drawn as generic. A vehicle that is reported in a new
 * spelling therefore needs that spelling added to the table, next to the ones already there.
 */
export const getDriveIconKey = (make?: string | null, model?: string | null): Picture =>
  driveAvatarIconByMakersAndModels.get(make ?? '')?.get(model ?? '') ?? defaultDriveKey;

/**
 * Uses nothing but the make and the model, and without a personalization both are undefined, which
 * gives the generic picture. The make has to come in as it was reported, not as
 * `capitalizeWexoDriveMaker` writes it for display: that turns 'Land Rover' into 'Land rover',
 * which the tables don't list, so the vehicle would lose its picture.
 */
export const getDriveAvatarIconKey = (
  personalization?: WexoDriveData['personalization'],
): Picture => getDriveIconKey(personalization?.make, personalization?.model);
