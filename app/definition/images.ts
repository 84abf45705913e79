/**
 * The pictures that come with the app, by the names under which the app definition stores them. This
 * file loads none of them, so the services can read it too.
 */
export const images = {
  // The wordmark; the banner logo has no room around it
  logoDark: '61c376263b7ef213375002600b436a2e930bd376cbdc1c03839d32c364b04425.png',
  logoLight: '54d27c1af81a5c2b916af6fa55fb8a3232b480744a0c0629e8ed79f2dcaa8d91.png',
  bannerLogo: '581c799d1112fec24ccf5cf4e18271a92bf3111215e913f3908eb15e9f04713e.png',

  // Whole screens
  welcomePhoto: '3b4ff9a3c9f90e53f16461230650d065426d5179d8217bb3cb0abc464574ab11.jpg',
  signInPhoto: '03dce67e955cb7811559eaf6f3ef4dc0405577fd2ec9cb0e447443ffbfcb7842.jpg',

  // Banners, 390 points wide
  dressesBanner: 'eca023a9576bdf17d5eb5e4a10b4825b282748b08b29b32991c02bc3f703a381.png',
  topsBanner: '3ef263c47a14c1b8d5accad73f19f4d2c5fd95a6913060cbcbb1be0f5d477424.png',
  sleevelessBanner: '164ceee69f52a3f77b9ca15bcd73b88622a41adb59e958853aa3c89a780704a9.png',
  newsletterBanner: 'e268f9b5262c375d52485429b003d9f6f7ee37a73931e9bb99a86e0235b00e69.jpg',
  firstPostBanner: '7251e340a3608a0cb063d65e04d736231cb89e863641c06b8c6de746afce5265.jpg',
  socialBanner: '5780a3132b49b3a16a93c94a7c597c02ffa54b9dc506dd5f82c6000c0ffc75fd.jpg',

  // Offers
  firstPostOffer: '33aaf7bc6a0f575ef8b075d90c6be08b149429922c14ed13ec99ed214ce305a5.png',
  promotionPhoto: '87ed96227dc14f889f3839b6cad260657ad38c7a8221b702d0b313ac37d39dfa.jpg',
  promotionSticker: '09f82cc242c240a3fee5654a3618422932b3232b121c62cec117c6a6cb64a632.gif',

  // Tiles of the social hub, drawn as circles
  forumTile: '1d65b6db6b9b89d11356f334bb13a5914bc313b12c7c8b6b65e1f90be6f5cfc2.jpg',
  feedTile: '15e9ca12950643287dbe2af5fd484a4444d1ba0ee82bda6461ccbd33681cc21c.jpg',
  discoverTile: 'bd5975c8b293e89d6e2c8487ddc58ed57752d30fc854054b2e307a97753183b8.jpg',

  // Stand-ins for missing pictures
  avatarPlaceholder: '1be25b93d669982f26a2bd2f0af42ddb10b74d480f131b785336c554b41682d9.png',
  profilePlaceholder: '7e5a25bc75b200f3f301d6e8fb152c175ccfb08450beca16e3d488a3ed9c5a71.jpg',
  productPlaceholder: '9590358e1177ab4122c648353e0fd2216d5886bb33fed7ac562dc65291693cf8.jpg',

  // Where a list is empty
  emptyCart: '3ef4d46f295649701176867b2a8b66875e078ffb406c79b1ec40dd944fbf6baa.png',
  emptyCartNotice: '29777e76f4b3df7e3a0b258e42a81082f4ce9518ca721466a6ffb54f76fa2a6b.png',
  emptyOrders: '4b3d1fdc0e49187c61e25b51edabefcdc34221d87ec1049d016996fe436dd9e9.png',
  emptyCoupons: 'a79ee73060f10339f3532e2f20e89809e784ace20395bed63f894426584ef01d.png',
  emptyLikes: '5e14b3502dcdfa5f18516ed6fd7fdf2a36b81ac70c17e2616acb9956b4d4d099.png',
  emptyPosts: 'e0993f8007762316a5652a7d7d0fa2475cbadfbf753480d581d7ad0dd2cab926.png',
  emptyMessages: '3e404e30821d26ebc3ca9c6ac1fc33b6b477f92b2924f6c4f85e02788984aa44.png',
  emptyNotifications: 'a5ed28973b8481ed2ee5d3a445ee1a7983f3c5536246e726b0f4e8159c4d5865.png',
  emptySearch: 'be23ae49d4190253a273750e3201b96c9b566d29a534b59311abe6a562100bc0.png',

  // After an order
  checkMark: 'fc26ea322379d078ac16896cc8070b2693c9b14448213632b0e7cfe387c20c4a.png',
  thankYou: 'b42d130e4c7a3cc2f907b220d3f5d7722b405050cebb120aad2853776a330b14.png',
  delivery: 'b4af39d5b65a14849e885a9d65f0efe4f4e689989689c28c16cfcb3a6e78db5a.gif',
} as const;
