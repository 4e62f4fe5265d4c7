/*
 * Expands a compact table of Indonesia's provinces into records when the module loads, and finds a
 * city together with its province by the city's code. The codes of cities aren't in the table:
 * they are made from the kind and the name of each place. Correcting a name there therefore
 * changes its code too, and a profile that holds the old code no longer leads to a city. The codes
 * of provinces are written out, and a profile change is checked against them.
 */
import type { CityRecord, ProvinceRecord } from '../../contract/common.ts';

/** Code and name of a province, its cities, its regencies. */
const rows: readonly [code: string, name: string, cities: string, regencies: string][] = [
  [
    'AC',
    'Aceh',
    'Banda Aceh, Langsa, Lhokseumawe, Sabang, Subulussalam',
    'Aceh Barat, Aceh Barat Daya, Aceh Besar, Aceh Jaya, Aceh Selatan, Aceh Singkil, Aceh Tamiang, Aceh Tengah, Aceh Tenggara, Aceh Timur, Aceh Utara, Bener Meriah, Bireuen, Gayo Lues, Nagan Raya, Pidie, Pidie Jaya, Simeulue',
  ],
  ['BA', 'Bali', 'Denpasar', 'Badung, Bangli, Buleleng, Gianyar, Jembrana, Karangasem, Klungkung, Tabanan'],
  ['BT', 'Banten', 'Cilegon, Serang, Tangerang, Tangerang Selatan', 'Lebak, Pandeglang, Serang, Tangerang'],
  [
    'BE',
    'Bengkulu',
    'Bengkulu',
    'Bengkulu Selatan, Bengkulu Tengah, Bengkulu Utara, Kaur, Kepahiang, Lebong, Mukomuko, Rejang Lebong, Seluma',
  ],
  ['YO', 'DI Yogyakarta', 'Yogyakarta', 'Bantul, Gunungkidul, Kulon Progo, Sleman'],
  [
    'JK',
    'DKI Jakarta',
    'Jakarta Barat, Jakarta Pusat, Jakarta Selatan, Jakarta Timur, Jakarta Utara',
    'Kepulauan Seribu',
  ],
  ['GO', 'Gorontalo', 'Gorontalo', 'Boalemo, Bone Bolango, Gorontalo, Gorontalo Utara, Pohuwato'],
  [
    'JA',
    'Jambi',
    'Jambi, Sungai Penuh',
    'Batanghari, Bungo, Kerinci, Merangin, Muaro Jambi, Sarolangun, Tanjung Jabung Barat, Tanjung Jabung Timur, Tebo',
  ],
  [
    'JB',
    'Jawa Barat',
    'Bandung, Banjar, Bekasi, Bogor, Cimahi, Cirebon, Depok, Sukabumi, Tasikmalaya',
    'Bandung, Bandung Barat, Bekasi, Bogor, Ciamis, Cianjur, Cirebon, Garut, Indramayu, Karawang, Kuningan, Majalengka, Pangandaran, Purwakarta, Subang, Sukabumi, Sumedang, Tasikmalaya',
  ],
  [
    'JT',
    'Jawa Tengah',
    'Magelang, Pekalongan, Salatiga, Semarang, Surakarta, Tegal',
    'Banjarnegara, Banyumas, Batang, Blora, Boyolali, Brebes, Cilacap, Demak, Grobogan, Jepara, Karanganyar, Kebumen, Kendal, Klaten, Kudus, Magelang, Pati, Pekalongan, Pemalang, Purbalingga, Purworejo, Rembang, Semarang, Sragen, Sukoharjo, Tegal, Temanggung, Wonogiri, Wonosobo',
  ],
  [
    'JI',
    'Jawa Timur',
    'Batu, Blitar, Kediri, Madiun, Malang, Mojokerto, Pasuruan, Probolinggo, Surabaya',
    'Bangkalan, Banyuwangi, Blitar, Bojonegoro, Bondowoso, Gresik, Jember, Jombang, Kediri, Lamongan, Lumajang, Madiun, Magetan, Malang, Mojokerto, Nganjuk, Ngawi, Pacitan, Pamekasan, Pasuruan, Ponorogo, Probolinggo, Sampang, Sidoarjo, Situbondo, Sumenep, Trenggalek, Tuban, Tulungagung',
  ],
  [
    'KB',
    'Kalimantan Barat',
    'Pontianak, Singkawang',
    'Bengkayang, Kapuas Hulu, Kayong Utara, Ketapang, Kubu Raya, Landak, Melawi, Mempawah, Sambas, Sanggau, Sekadau, Sintang',
  ],
  [
    'KS',
    'Kalimantan Selatan',
    'Banjarbaru, Banjarmasin',
    'Balangan, Banjar, Barito Kuala, Hulu Sungai Selatan, Hulu Sungai Tengah, Hulu Sungai Utara, Kotabaru, Tabalong, Tanah Bumbu, Tanah Laut, Tapin',
  ],
  [
    'KT',
    'Kalimantan Tengah',
    'Palangka Raya',
    'Barito Selatan, Barito Timur, Barito Utara, Gunung Mas, Kapuas, Katingan, Kotawaringin Barat, Kotawaringin Timur, Lamandau, Murung Raya, Pulang Pisau, Seruyan, Sukamara',
  ],
  [
    'KI',
    'Kalimantan Timur',
    'Balikpapan, Bontang, Samarinda',
    'Berau, Kutai Barat, Kutai Kartanegara, Kutai Timur, Mahakam Ulu, Paser, Penajam Paser Utara',
  ],
  ['KU', 'Kalimantan Utara', 'Tarakan', 'Bulungan, Malinau, Nunukan, Tana Tidung'],
  [
    'BB',
    'Kepulauan Bangka Belitung',
    'Pangkalpinang',
    'Bangka, Bangka Barat, Bangka Selatan, Bangka Tengah, Belitung, Belitung Timur',
  ],
  ['KR', 'Kepulauan Riau', 'Batam, Tanjungpinang', 'Bintan, Karimun, Kepulauan Anambas, Lingga, Natuna'],
  [
    'LA',
    'Lampung',
    'Bandar Lampung, Metro',
    'Lampung Barat, Lampung Selatan, Lampung Tengah, Lampung Timur, Lampung Utara, Mesuji, Pesawaran, Pesisir Barat, Pringsewu, Tanggamus, Tulang Bawang, Tulang Bawang Barat, Way Kanan',
  ],
  [
    'MA',
    'Maluku',
    'Ambon, Tual',
    'Buru, Buru Selatan, Kepulauan Aru, Kepulauan Tanimbar, Maluku Barat Daya, Maluku Tengah, Maluku Tenggara, Seram Bagian Barat, Seram Bagian Timur',
  ],
  [
    'MU',
    'Maluku Utara',
    'Ternate, Tidore Kepulauan',
    'Halmahera Barat, Halmahera Selatan, Halmahera Tengah, Halmahera Timur, Halmahera Utara, Kepulauan Sula, Pulau Morotai, Pulau Taliabu',
  ],
  [
    'NB',
    'Nusa Tenggara Barat',
    'Bima, Mataram',
    'Bima, Dompu, Lombok Barat, Lombok Tengah, Lombok Timur, Lombok Utara, Sumbawa, Sumbawa Barat',
  ],
  [
    'NT',
    'Nusa Tenggara Timur',
    'Kupang',
    'Alor, Belu, Ende, Flores Timur, Kupang, Lembata, Malaka, Manggarai, Manggarai Barat, Manggarai Timur, Nagekeo, Ngada, Rote Ndao, Sabu Raijua, Sikka, Sumba Barat, Sumba Barat Daya, Sumba Tengah, Sumba Timur, Timor Tengah Selatan, Timor Tengah Utara',
  ],
  [
    'PA',
    'Papua',
    'Jayapura',
    'Biak Numfor, Jayapura, Keerom, Kepulauan Yapen, Mamberamo Raya, Sarmi, Supiori, Waropen',
  ],
  [
    'PB',
    'Papua Barat',
    '',
    'Fakfak, Kaimana, Manokwari, Manokwari Selatan, Pegunungan Arfak, Teluk Bintuni, Teluk Wondama',
  ],
  ['PD', 'Papua Barat Daya', 'Sorong', 'Maybrat, Raja Ampat, Sorong, Sorong Selatan, Tambrauw'],
  [
    'PE',
    'Papua Pegunungan',
    '',
    'Jayawijaya, Lanny Jaya, Mamberamo Tengah, Nduga, Pegunungan Bintang, Tolikara, Yahukimo, Yalimo',
  ],
  ['PS', 'Papua Selatan', '', 'Asmat, Boven Digoel, Mappi, Merauke'],
  ['PT', 'Papua Tengah', '', 'Deiyai, Dogiyai, Intan Jaya, Mimika, Nabire, Paniai, Puncak, Puncak Jaya'],
  [
    'RI',
    'Riau',
    'Dumai, Pekanbaru',
    'Bengkalis, Indragiri Hilir, Indragiri Hulu, Kampar, Kepulauan Meranti, Kuantan Singingi, Pelalawan, Rokan Hilir, Rokan Hulu, Siak',
  ],
  ['SR', 'Sulawesi Barat', '', 'Majene, Mamasa, Mamuju, Mamuju Tengah, Pasangkayu, Polewali Mandar'],
  [
    'SN',
    'Sulawesi Selatan',
    'Makassar, Palopo, Parepare',
    'Bantaeng, Barru, Bone, Bulukumba, Enrekang, Gowa, Jeneponto, Kepulauan Selayar, Luwu, Luwu Timur, Luwu Utara, Maros, Pangkajene dan Kepulauan, Pinrang, Sidenreng Rappang, Sinjai, Soppeng, Takalar, Tana Toraja, Toraja Utara, Wajo',
  ],
  [
    'ST',
    'Sulawesi Tengah',
    'Palu',
    'Banggai, Banggai Kepulauan, Banggai Laut, Buol, Donggala, Morowali, Morowali Utara, Parigi Moutong, Poso, Sigi, Tojo Una-Una, Tolitoli',
  ],
  [
    'SG',
    'Sulawesi Tenggara',
    'Baubau, Kendari',
    'Bombana, Buton, Buton Selatan, Buton Tengah, Buton Utara, Kolaka, Kolaka Timur, Kolaka Utara, Konawe, Konawe Kepulauan, Konawe Selatan, Konawe Utara, Muna, Muna Barat, Wakatobi',
  ],
  [
    'SA',
    'Sulawesi Utara',
    'Bitung, Kotamobagu, Manado, Tomohon',
    'Bolaang Mongondow, Bolaang Mongondow Selatan, Bolaang Mongondow Timur, Bolaang Mongondow Utara, Kepulauan Sangihe, Kepulauan Siau Tagulandang Biaro, Kepulauan Talaud, Minahasa, Minahasa Selatan, Minahasa Tenggara, Minahasa Utara',
  ],
  [
    'SB',
    'Sumatera Barat',
    'Bukittinggi, Padang, Padang Panjang, Pariaman, Payakumbuh, Sawahlunto, Solok',
    'Agam, Dharmasraya, Kepulauan Mentawai, Lima Puluh Kota, Padang Pariaman, Pasaman, Pasaman Barat, Pesisir Selatan, Sijunjung, Solok, Solok Selatan, Tanah Datar',
  ],
  [
    'SS',
    'Sumatera Selatan',
    'Lubuk Linggau, Pagar Alam, Palembang, Prabumulih',
    'Banyuasin, Empat Lawang, Lahat, Muara Enim, Musi Banyuasin, Musi Rawas, Musi Rawas Utara, Ogan Ilir, Ogan Komering Ilir, Ogan Komering Ulu, Ogan Komering Ulu Selatan, Ogan Komering Ulu Timur, Penukal Abab Lematang Ilir',
  ],
  [
    'SU',
    'Sumatera Utara',
    'Binjai, Gunungsitoli, Medan, Padangsidimpuan, Pematangsiantar, Sibolga, Tanjungbalai, Tebing Tinggi',
    'Asahan, Batu Bara, Dairi, Deli Serdang, Humbang Hasundutan, Karo, Labuhanbatu, Labuhanbatu Selatan, Labuhanbatu Utara, Langkat, Mandailing Natal, Nias, Nias Barat, Nias Selatan, Nias Utara, Padang Lawas, Padang Lawas Utara, Pakpak Bharat, Samosir, Serdang Bedagai, Simalungun, Tapanuli Selatan, Tapanuli Tengah, Tapanuli Utara, Toba',
  ],
];

/**
 * A province together with its places, so that one lookup can answer both which city a code means
 * and which province it lies in. The extra list comes on top of the fields of the contract's
 * record.
 */
export interface Province extends ProvinceRecord {
  /**
   * Holds cities and regencies in one list, the cities first and each group in the order of the
   * table. Bali has nine entries: "Kota Denpasar", then eight that start with "Kabupaten". Some
   * provinces, such as Papua Selatan, have regencies only. Only the prefix of the name and code
   * tells the two kinds apart.
   */
  cities: readonly CityRecord[];
}

/** The provinces of Indonesia. A city and the regency around it may share a name, so each says which it is. */
export const provinces: readonly Province[] = rows.map(([code, name, cities, regencies]) => ({
  provinceStateCode: code,
  name,
  cities: [...places('Kota', cities), ...places('Kabupaten', regencies)],
}));

/**
 * Compares the code exactly, including its case: "KOTA-SURABAYA" gives Kota Surabaya and Jawa
 * Timur, while "kota-surabaya", an empty text and the "N/A" of a profile without a city give
 * undefined. Callers rely on that: a new profile then gets "N/A" for city and province, and a
 * profile change is refused unless the member had no city before and still gives none.
 */
export function findCity(code: string): { city: CityRecord; province: Province } | undefined {
  for (const province of provinces) {
    // The first match wins, so codes must be unique across all provinces and not just within one.
    // The prefix sees to that where names repeat: Bandung is in the table twice, as "KOTA-BANDUNG"
    // and as "KABUPATEN-BANDUNG".
    const city = province.cities.find(({ cityCode }) => cityCode === code);
    // These are the shared records of the list and not copies, so callers should only read them.
    // Changing one would change it for every later lookup.
    if (city) return { city, province };
  }
  return undefined;
}

/**
 * Makes the records of one kind of place from a cell of the table. The code is the full name in
 * capitals with hyphens for blanks: "Bone Bolango" as a regency becomes "KABUPATEN-BONE-BOLANGO".
 * The name can't be recovered from the code, since "Tojo Una-Una" has a hyphen of its own, so each
 * record carries both.
 */
function places(kind: 'Kota' | 'Kabupaten', names: string): CityRecord[] {
  // Names must be separated by a comma and exactly one blank; without the blank, two names would
  // stay one place. Splitting an empty cell gives one empty name, which the filter removes.
  // Otherwise a province without cities, such as Papua Barat, would get a nameless place with the
  // code "KOTA-", and so would each of the others like it, with the same code.
  return names
    .split(', ')
    .filter(Boolean)
    .map((name) => ({
      cityCode: `${kind} ${name}`.toUpperCase().replaceAll(' ', '-'),
      name: `${kind} ${name}`,
    }));
}
