/** Advantages of the airline. The middle part of a heading is emphasised. Always in Indonesian. */
export const favorites = [
  {
    banner: 'banner-perjalanan-baru.jpg',
    heading: ['Mulai ', 'Perjalanan Baru', ' bersama Skyvale'],
    text: 'Era baru penerbangan yang selalu mengutamakan keselamatan penumpang.',
  },
  {
    banner: 'banner-swivo-flight.jpg',
    heading: ['Terbang lebih fleksibel dengan ', 'Swivo Flight', ''],
    text: 'Swivo Flight menawarkan tiket yang fleksibel untuk anggota Skyvale.',
  },
  {
    banner: 'banner-produk-tambahan.jpg',
    heading: ['Bebas pilih ', 'Produk Tambahan!', ''],
    text:
      'Produk tambahan membuat penerbangan Anda lebih menyenangkan. ' +
      'Pesan makanan dan minuman, pilih kursi, hingga tambah bagasi.',
  },
  {
    banner: 'banner-kinfolk-pack.jpg',
    heading: ['Liburan seru sekeluarga dengan ', 'Kinfolk Pack', ''],
    text: 'Lebih hemat dengan Kinfolk Pack: diskon spesial 20% untuk liburan keluarga.',
  },
] as const;
