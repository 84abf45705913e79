/**
 * Every screen's id and stored name, in its folder, under the key by which other screens call it.
 * Keys may be renamed; ids never change, since links and saved inputs hold them.
 */
export const folders = {
  /** Onboarding, sign-in, account */
  account: {
    welcomeScreen: { id: '21xmm55gstto0jjqkbxjzdjss', name: 'Welcome Screen' },
    settings: { id: 'dtaop4wknevzuzubkrxjdcf62', name: 'Settings' },
    eulaAgreement2: { id: 'i1ivdqxgp26navmo3niechth5', name: 'EULA Agreement 2' },
    editProfile: { id: '521zjle0vgthd0kmotz48jaou', name: 'Edit Profile' },
    support: { id: '4gd0li1821j6q3gi9honvtwwj', name: 'Support' },
    termsOfUse: { id: 'omedb87jehd0rjerl5dbuki1h', name: 'Terms of Use' },
    welcome: { id: 'ulr1ziqbpgjunz6v6q0l5m0y3', name: 'Welcome' },
    signUp: { id: '9c3138eeb888409c9fcc61aaed6d1581', name: 'Sign Up' },
    welcomeLogIn: { id: 'jnyeh5vprbvdc5xagsubezttg', name: 'Welcome Log In' },
    login: { id: 'ofrllg6c1n7vxynxksy4y9f9r', name: 'Login' },
    eulaAgreement: { id: 'zpwqrwzgtjw8t3560wi2wlsad', name: 'EULA Agreement' },
    deleteAccount: { id: 'r3r7zc4ok4m6iyg1ibhweoo9d', name: 'Delete Account' },
  },

  /** Home and search */
  home: {
    home: { id: '998942e43ce445e7a8ed43cc51862f42', name: 'Home' },
    home2: { id: 'bqve2ovcnaao8lh2ulz21i9np', name: 'Home 2' },
    home3: { id: 'c9jdci7h3ufevxknfrp8e4nud', name: 'Home  3' },
    search: { id: '1rkcpaun5rndce0g9w6ex5lrz', name: 'Search' },
    searchResults: { id: 'irus8yja7babuzyvcpzk0y6x3', name: 'Search Results' },
    search3: { id: '2hq7r1rzmhpi0my9m5mey9ns8', name: 'Search 3' },
    productSearch: { id: '3aq4zcc1sn4dsljxwarjgbw1i', name: 'Product Search' },
    discover: { id: 've9evh4zcrvfi7rvb0swpwzit', name: 'Discover' },
    shopHome: { id: '3i5liz499hvqxtxk7y4jl73i5', name: 'Shop Home' },
    myAccount: { id: '45uujoybzrjhe29u0sd7a4thj', name: 'My Account' },
  },

  /** Product pages */
  product: {
    productPage: { id: 'a6fji25udhwqkl0gcjh8zeln9', name: 'Product Page' },
    zoomIn: { id: 'f150fcwqv1qmr5o02qfl24zlv', name: 'Zoom In' },
    productDescription: { id: 'bd8f9qu5pcgc1keottxqpvlfa', name: 'Product Description' },
    reviewPage: { id: '005ar090lgxv1ath2y5fnvtsm', name: 'Review Page' },
    writeReview: { id: '7mudu8svqcxbc7zoapmnvzvwz', name: 'Write Review' },
    cartProductPage: { id: 'ct4qj860eya5td2r4xmzl5ffy', name: 'Cart Product Page' },
    linkedProductPage: { id: '1l7u3k0lg0x85bz8c24bbjd8p', name: 'Linked Product Page' },
    suggestedProductPage: { id: 'bs42dr44xem2ijeqlu04xlcyy', name: 'Suggested Product Page' },
    searchProductPage: { id: 'd8b7cpm4yqbxtv2mxocg68oti', name: 'Search Product Page' },
    tagProductPage: { id: '00g9jcq5jzbnwl0gc9axhwncs', name: 'Tag Product Page' },
    productOverview: { id: '4zhanm1bq3fzsbvbiexkdssa2', name: 'Product Overview' },
    suggestedItems: { id: 'dwmjxb5w6kb759ksdka4dfrfg', name: 'Suggested Items' },
    addItemsToOrder: { id: '9kwoqklh63p1r0jchyurq3g8v', name: 'Add Items to Order' },
    likedProducts: { id: 'bw5wfwvnudk7o9vlwngbuv6ew', name: 'Liked Products' },
    productGrid: { id: 'bdsbqyzzo85za6iee0z6s2cen', name: 'Product Grid' },
    storeProductDetail: { id: 'a5bfeabf05b742c98966bcc22c82d84f', name: 'Store Product Detail' },
  },

  /** Categories, collections, tags */
  catalogue: {
    category: { id: 'brsrlvu4kd82pvfnx65h3k6b9', name: 'Category' },
    categoryPage: { id: 'eue8d73uw27dpdg1rxewi7d2i', name: 'Category Page' },
    categoryProductList: { id: '8ybrgoo1pv7pphgdbob0sy4rf', name: 'Category Product List' },
    shopCategoryPage: { id: 'e035m83gqscxlbyqtjyvlp47z', name: 'Shop Category Page' },
    subcategoryPage: { id: 'dohbtaik90dx6h1wtko046bv6', name: 'Subcategory Page' },
    category2: { id: '4xwutx52k3vdnnbq5smfjxkr9', name: 'Category 2' },
    productTags: { id: 'e4kihts2ws6uvgaqyqpdczc96', name: 'Product Tags' },
    productTags2: { id: '2ww95m1wqcd143k23i8y7tkc0', name: 'Product Tags 2' },
    productTags2Copy: { id: '6iqw4nw9xdmcecrs47vikgmr9', name: 'Product Tags 2' },
    productTags3: { id: '0g87ue3rs1313e46bk9bv0mp0', name: 'Product Tags  3' },
    newCollection: { id: '06efyusvhw38je2tzp7wvg7sk', name: 'New Collection' },
    specialCollection: { id: '6b3brn80tiyjagbgpbx6v294l', name: 'Special Collection ' },
  },

  /** Carts */
  cart: {
    cart16: { id: '4a9gy6frg092pooaqz3mftrnz', name: 'Cart  16' },
    cart2: { id: 'citherbcuayrn3lddh6kh0mnq', name: 'Cart 2' },
    cart9: { id: 'hk5wrhftx5nooyog6mucabsxi', name: 'Cart  9' },
    cart8: { id: 'kvvciyxp56ykawvr4ukzxwnxq', name: 'Cart  8' },
    cart4: { id: 'uzxpl13rcd9yc37v9g3whtxw1', name: 'Cart  4' },
    cart3: { id: 'k738ki0o8og1vyhgakb96mc3q', name: 'Cart  3' },
    cartEmpty: { id: 'i5rqnss6pd3u2af2ohuwr6sh6', name: 'Cart Empty' },
  },

  /** Option pickers and smaller carts */
  pickers: {
    pickOptions: { id: 'bmleeesswn0iu8fd65sobt5vv', name: 'Pick Options' },
    cartTab: { id: '5mjhm8iyjasj7dabr72m5pwvc', name: 'Cart Tab' },
    optionPicker: { id: 'eej81k1pxeltqv4jlaw3mn2dw', name: 'Option Picker' },
    optionPicker2: { id: 'ejggwp6ke6jb9jp686crfewtl', name: 'Option Picker 2' },
    optionPicker3: { id: 'ex7bfd6kavdxl9muixd7r01m6', name: 'Option Picker 3' },
    pickOptions2: { id: 'bqr1lkn359xuhi4vs2lm30llw', name: 'Pick Options 2' },
    storeCart: { id: '40ea9aeb1b1a46e3bc4136aea5bab5f2', name: 'Store Cart' },
    addToCartSheet: { id: '2okjqd0hrvmpdlp5ryjp5upy7', name: 'Add To Cart Sheet' },
    addToCartSheet2: { id: '6vzbnpc45ile4hzdzxwm7cj5p', name: 'Add To Cart Sheet 2' },
    productOptions: { id: '59t5jhbc277apqr2vqkh3m0x6', name: 'Product Options' },
    productOptions2: { id: '5hv8wnyqv76viiom5ugpn7r44', name: 'Product Options 2' },
    addedToCart: { id: 'evda9ins76iw8e2ofqyr66sqo', name: 'Added To Cart' },
    cartItems: { id: '26udk6a213rgbtdoga1d0uqwb', name: 'Cart Items' },
    couponCartItems: { id: '38ps2xnvm70w42swsi050eukk', name: 'Coupon Cart Items' },
    cartSummary: { id: '3v49tyh59vfoopq6v8c50xfel', name: 'Cart Summary' },
    orderItemCart: { id: '713nmk3gb3b318fqmnrx6gfdb', name: 'Order Item Cart' },
    usersCartTab: { id: '8snouaa8vrcjt4u1u5e71vb1u', name: 'Users Cart Tab' },
    productCart: { id: '4q0tk0ikpgy9bo63s7g1m2xiq', name: 'Product Cart' },
    productCartOptions: { id: '4vcf8h7cxux5d8hve4fel25i8', name: 'Product Cart Options' },
    suggestionsCart: { id: '2t4j1lhlecy76o70xjovmdvkg', name: 'Suggestions Cart' },
    optionData: { id: 'ba5klpjvcywj719s6ekuz9th0', name: 'Option Data' },
  },

  /** Shipping and checkout */
  checkout: {
    shippingAddress: { id: '5jhgrikjsvw383wrcg8dwlt4l', name: 'Shipping Address' },
    shippingDetails: { id: '7r3lsugsewz42td7nahju4dcq', name: 'Shipping Details' },
    shippingDetails2: { id: '2o0fxvm2reiagz6ral6g7n7vz', name: 'Shipping Details 2' },
    checkoutPage: { id: '5sk08lv5ll4spgwdleqylhu5l', name: 'Checkout Page' },
    checkoutSummary: { id: 'c2bwkrxeictsng1kyvy39socz', name: 'Checkout Summary' },
    checkoutSummary2: { id: 'f0d2bceizoefhhtwvcob35cg2', name: 'Checkout Summary 2' },
    orderReview: { id: '30l2zhdip63fjlyinqsbmxkzb', name: 'Order Review' },
    orderReview2: { id: '3jsq9ydgotaapsj4vn9vztdbg', name: 'Order Review 2' },
    payment3: { id: 'ccx1si8tcu28t66c2g1w9vpgr', name: 'Payment 3' },
    deliveryDetails: { id: 'cl7gmmlwmecdesb53mw4fvtn3', name: 'Delivery Details' },
    privacyPolicy: { id: 'd3xvxhzmqbi9lg0ymf48nmik4', name: 'Privacy Policy' },
  },

  /** Confirmation and order history */
  orders: {
    orderConfirmation: { id: '38ujyii7kk9dy0oal4gjqezmu', name: 'Order Confirmation' },
    orderConfirmation2: { id: 'a1bcm8nx9gj9xt8f3rpxtgaxb', name: 'Order Confirmation 2' },
    thankYouPage: { id: '3mm84fs5dzqtu0z3e2nadq34l', name: 'Thank You Page' },
    returnDetails: { id: '6fesarzo77kx4fh7ek88d0ehh', name: 'Return Details' },
    orderReceipt: { id: '83lbne53gtsm9k032iy17darv', name: 'Order Receipt' },
    myOrders: { id: 'bj22ufd6jk2q05z5y7bs3sku9', name: 'My Orders' },
    orderDetails: { id: 'eca3xq9yrkrbpjot2xjz961h4', name: 'Order Details' },
    orderItems: { id: 'eg7iovzzbjpkh2gntb1gvqd9q', name: 'Order Items' },
    thankYouPage2: { id: 'a31bvd0thq4r240ic27bsnih2', name: 'Thank You Page 2' },
  },

  /** Coupons */
  coupons: {
    newsletterCoupon: { id: '5p9b63j5vxdlqw6ty0ryzhd91', name: 'Newsletter Coupon' },
    newsletterCouponClaimed: {
      id: '9th17fgbnkdxsyrj39tfoy1ht',
      name: 'Newsletter Coupon Claimed ',
    },
    firstPostCouponClaimed: { id: '479v7lpu523g20kt2b6g4l91x', name: 'First Post Coupon Claimed' },
    firstPostCoupon: { id: 'aqqvtpiqb002zkckdrgfnwkgo', name: 'First Post Coupon' },
    popUp2: { id: 'dp6j1kx8yb10pglfsqu3zd2i4', name: 'Pop Up 2' },
    couponPicker: { id: 'bgicsfr51rs0t2vqjqq3d1laq', name: 'Coupon Picker' },
    myCoupons: { id: 'byrt8179bd3wgrfhoavqdcsid', name: 'My Coupons' },
    applyCoupon: { id: 'df1b5owwzj640a5f4kts9l4z4', name: 'Apply Coupon' },
    ownedCoupons: { id: '95w5ic5oq5jvvpp9x29vdwk0c', name: 'Owned Coupons' },
    couponList: { id: '0vmso9ewgzlvnvvcweoe96h7i', name: 'Coupon List' },
    allCoupons: { id: '4utphtdjo8973ev233zkfse6v', name: 'All Coupons' },
  },

  /** Posts and feeds */
  posts: {
    sns: { id: 'bvdk44dc30ev4cq783hd7ig2u', name: 'SNS' },
    feed: { id: '5x44g41kes53th717spkcebs5', name: 'Feed' },
    postList: { id: 'imvsjo3jmipr57j7u7tt33hhb', name: 'Post List' },
    myPosts: { id: 'z4b5zs5530b66lor3wqffge31', name: 'My Posts' },
    postPage: { id: 'r6ml2xho0uoarxjna08ajw6mb', name: 'Post Page' },
    postModal: { id: '9sctkpgayw6yop786kbsbwg20', name: 'Post Modal' },
    profilePostPage: { id: '382vwkpue07l52hx93xow7s53', name: 'Profile Post Page' },
    savedPosts: { id: 'g9bsjybartecth6964a53l6dr', name: 'Saved Posts' },
    postSearch: { id: 'a7ufmqrhctdr0hd4ysmezik65', name: 'Post Search' },
    postSearch2: { id: 'iu77p3z0ie26xv2xo12feyhd4', name: 'Post Search 2' },
    postOptions: { id: 'fr9atrmsf5bduj0rokxhi6fx7', name: 'Post Options' },
    postOptions2: { id: 'yn2m0hqayajfh5xm0j9csn0iz', name: 'Post Options 2' },
    postDeleteOption: { id: 'apvyafhyreo1kz9cxkdc2iykp', name: 'Post Delete Option' },
    writeComment: { id: '3b6wyxxni28pcpthhokdbk5zk', name: 'Write Comment' },
    writeComment2: { id: 'hijbh3jeg106ssxralej429bv', name: 'Write Comment 2' },
    createPost: { id: 'uk4p8woagvavfxfqfkwtcrw8f', name: 'Create Post' },
    commentsModal: { id: '721346f78ea50eb954b0c9e46e210f9f', name: 'Comments Modal' },
    createPostComment: { id: '53344022ab787b2f38d1f9bbb7e263e8', name: 'Create Post Comment' },
    socialFeed: { id: 'e96d6756da06cd8bfea4a7742ba46a57', name: 'Social Feed' },
    followingFeed: { id: '58e4fdfdf024abe81aa451b44003aad9', name: 'Following Feed' },
    likedPosts: { id: '6b778f36b20c0baf01fcdf6f7e0a79a7', name: 'Liked Posts' },
    bookmarkedPosts: { id: 'f1ff28a98168124bfec6137f2d568e16', name: 'Bookmarked Posts' },
    newPost: { id: '2eee8e7711dc43e5c30fd37398d8677b', name: 'New Post' },
    editPost: { id: '60d1f1e541a85db4ef2c52309f23a5ba', name: 'Edit Post' },
  },

  /** Profiles and follows */
  profiles: {
    myProfile: { id: '7a960ay2ifrh2xxgzwnvlp0hx', name: 'My Profile' },
    othersProfile: { id: '2novuo3stf20kto9x9fwv5voj', name: "Other's Profile" },
    othersProfile2: { id: '7npp2b9cwjqix53xdo1v2dij9', name: 'Other S Profile 2' },
    searchUser: { id: '8gnniqb4p2eykfh2x6a0mpgrv', name: 'Search User' },
    followingList: { id: 'cf7ie5plx9eepiksckbubvpa2', name: 'Following List' },
    followingList2: { id: '4emr0elrdgbqyuz6e4yml4ivp', name: 'Following List 2' },
    followersList: { id: '1uv9snnubnijyjn33vr7zpnb9', name: 'Followers List' },
    myProfile2: { id: '6x5anr42s5kdgo4qjqmzgc473', name: 'My Profile 2' },
    userProfile: { id: '5k03ewkpf1u4cku7fkenswdai', name: 'User Profile' },
    authorProfile: { id: 'b4d0b4d3e0ee476a96e3f743d914206a', name: 'Author Profile' },
    usersLink: { id: '7u4un0t5yefrvlqncrkoero1q', name: 'Users Link' },
    usersLinkDetail: { id: '3hk9yq38zyeu164jfdalgpwg7', name: 'Users Link Detail' },
    myQr: { id: '1mliayh9nel6mhoa0xnz7640p', name: 'My QR' },
  },

  /** Forum */
  forum: {
    forum: { id: '8646kusp3gq570922nxifbxch', name: 'Forum' },
    forumPostPage: { id: '6a20lflbfq4mp4lrv3zvhp8kk', name: 'Forum Post Page' },
    createForumPost: { id: '1moveoxmhvxpj15xv228fj618', name: 'Create Forum Post' },
    forumCategoryPosts: { id: '4mdsf07shk6toqxi8k3xwpig1', name: 'Forum Category Posts' },
    forumPostSearch: { id: 'd7i0rmga1gs23seeiwi8lbbbl', name: 'Forum Post Search' },
    forumPostOptions: { id: '22kmgpf7bahmmi8ll01rj14pt', name: 'Forum Post Options' },
    forumPostOptions2: { id: '8dv18n8b6koz5izkprftsl24h', name: 'Forum Post Options 2' },
    forumImageZoom: { id: '4vokc6gbl8o6r7t0m6zmpgj9h', name: 'Forum Image Zoom' },
    forumPostPage2: { id: '0tvi5dufn7k941mtog6f51oki', name: 'Forum Post Page 2' },
    forumPostDetail: { id: 'e10ougptopvb6ntio4eooatid', name: 'Forum Post Detail' },
    forumPostDetail2: { id: '9xngsn53ipmevxzsuefcdqeok', name: 'Forum Post Detail 2' },
  },

  /** Discussion board */
  board: {
    allTopics: { id: 'e51c0c9667fe4c8b85a565dd6fb8067a', name: 'All Topics' },
    topicPosts: { id: '1fb78196ede149888a6e641af9a9bef5', name: 'Topic Posts' },
    postDetail: { id: '0ce1c81630d74a57aea930d32bc0f9b1', name: 'Post Detail' },
    editTopic: { id: 'f733cc5ca0e84eecaf08c2023b825b44', name: 'Edit Topic' },
    deleteTopic: { id: '3aa9c4b21440447c8c4fa0ead2f5c925', name: 'Delete Topic' },
    editBoardPost: { id: '9cce559628f4464f9be8eba0932852b5', name: 'Edit Board Post' },
    deletePost: { id: 'b4facab1803f4122ac426494f40e121d', name: 'Delete Post' },
    editReply: { id: '27b938bc746b4700b9371ec258b36ea6', name: 'Edit Reply' },
    deleteReply: { id: 'c1e7d5d33af6480fa58d2b7d9029da0c', name: 'Delete Reply' },
    topicPosts2: { id: 'c0530763ac8943edac7e3b66a22408bd', name: 'Topic Posts 2' },
    hiddenPosts: { id: '6855fa9ba33e4d4db6a4d5f6fa025846', name: 'Hidden Posts' },
    hiddenReplies: { id: '1007ebaab4c948c2b74c8eaad6a70cfb', name: 'Hidden Replies' },
  },

  /** Reports of posts */
  postReports: {
    postReportDescription2: { id: '002xv6iibggon901e25d917xe', name: 'Post Report Description 2' },
    postReportDescription: { id: '5zotwtoo0os1ngas31rjh1jst', name: 'Post Report Description' },
    reportSubmitted: { id: '4s18b2s8qnnhngmuob4tpk7gx', name: 'Report Submitted' },
    report: { id: '838ndplgnur4k7uyrz3a0qy3z', name: 'Report' },
    report2: { id: 'a0fhnaqs9m4ikwr3cl7n29a4w', name: 'Report 2' },
    reportNo2: { id: '2e6x3reg171dht5trnwm3xiyw', name: 'Report Description #2' },
    reportNo6: { id: '076f2zy1oka7pj4u144q2effy', name: 'Report Description #6' },
    reportNo7: { id: '1rfhyxt2jaxx48ipfwfiy50sb', name: 'Report Description #7' },
    reportNo9: { id: '0o0u5m3rq5lcamyewzlge76rs', name: 'Report Description #9' },
    reportNo11: { id: 'ceccu8htobc45pqb1vwdty8kv', name: 'Report Description #11' },
    reportNo12: { id: 'b3tjfnz17314tb44h2u8xt3va', name: 'Report Description #12' },
  },

  /** Reports of forum posts */
  forumReports: {
    forumReportDescription: { id: '4zxq08yt8qude3m3y2tprxrkn', name: 'Forum Report Description' },
    forumReportNo2Copy: { id: '2fjcrs0wrdpx8mbf0lrm56poz', name: 'Forum Report Description #2-2' },
    forumReportNo3: { id: '6i9ov1ohlrch2jgeyf2plgrbp', name: 'Forum Report Description #3' },
    forumReportNo3Copy: { id: '1q7fofr2l24jf4r9i512nzdav', name: 'Forum Report Description #3-2' },
    forumReportNo7: { id: '552fzh0ray9xeksyrnpvvy4qu', name: 'Forum Report Description #7' },
    forumReportNo7Copy: { id: '03otctsyw2v3kk15jnze7ybag', name: 'Forum Report Description #7-2' },
    forumReportNo9: { id: '115ijics7wfhnosurfzt7flbq', name: 'Forum Report Description #9' },
    forumReportNo10: { id: '5xszd6aacchrxw1w0c3ucflqk', name: 'Forum Report Description #10' },
    forumReportNo11: { id: '14bb0ksnrkbps1apcphq0p767', name: 'Forum Report Description #11' },
    forumReportNo12: { id: '53qmc0opgg1lk0a6ug3q89dyw', name: 'Forum Report Description #12' },
    forumPostReport: { id: '928v9ladtrgt3rywxojr3n7u3', name: 'Forum Post Report' },
    forumPostReport2: { id: 'ee3lnooivztlwgqoih6uw8yva', name: 'Forum Post Report 2' },
    forumReportDescription2: {
      id: '8c7wezl1x8sgobx9kk4xwkq1y',
      name: 'Forum Report Description 2',
    },
    forumReportNo2: { id: 'l8zy7tu19l7jvt64qx3rjgarj', name: 'Forum Report Description #2' },
    forumReportNo4Copy: { id: 'osxtq4qiwq2zifu3u3xc4ztsa', name: 'Forum Report Description #4-2' },
    forumReportNo6: { id: '8ibox51cpum5rfdkk0p2pyjsf', name: 'Forum Report Description #6' },
    forumReportNo8Copy: { id: 'k7nz3wfbq2g6fxtqr0cto9qdq', name: 'Forum Report Description #8-2' },
    forumReportNo9Copy: { id: 'jcka6y66w4urxabcs7aegr72b', name: 'Forum Report Description #9-2' },
    forumReportNo11Copy: {
      id: 'z8ijylxizk6ljs49ph9yi71yg',
      name: 'Forum Report Description #11-2',
    },
    forumReportNo12Copy: {
      id: 'xguel1dc8nbq7yq4jb8wh99s6',
      name: 'Forum Report Description #12-2',
    },
  },

  /** Reports of people, blocks, safety */
  safety: {
    profileReportOptions: { id: 'eao08tivpby0hfld4ab3bdnt0', name: 'Profile Report Options' },
    profileReportOptions2: { id: 'vl9y97cufn25zwc6j88vuxe37', name: 'Profile Report Options 2' },
    userReport: { id: 'mycsdrpwndm7qvuywg5flr34l', name: 'User Report' },
    userReportDescription: { id: 'gcxect2a63qznh0gcdcfm2roi', name: 'User Report Description' },
    blockUser: { id: 'qcutf2dfartu724ivxv20lsh8', name: 'Block User' },
    blockUser2: { id: 'vkhjjjfgh5y71dv8sbk09m4f2', name: 'Block User 2' },
    blockedUsers: { id: 'c8pcyffrczg40y6mzwet9t0io', name: 'Blocked Users' },
    unblockUser: { id: 'rbd3g2shqb88mjyqpz73fioxz', name: 'Unblock User' },
    safety: { id: '858b56uinexcg3jl0a6jugzag', name: 'Safety' },
  },

  /** Chats, notices, tests */
  chat: {
    channelChat: { id: '8cdf6b7f5e331c98377a3b337e44a176', name: 'Channel Chat' },
    channelPicker: { id: '046b59799a0ae5546b0d5a58f8ef8dab', name: 'Channel Picker' },
    editChannel: { id: '6fbae5570487ce03b656826788d6f193', name: 'Edit Channel' },
    editMessage: { id: '296c6c6f42f6adb2eac25fc2e9f228d4', name: 'Edit Message' },
    messageSearch: { id: '18296dd23f34ba7b5bd707286b5c5c70', name: 'Message Search' },
    directChats: { id: '9710cb75cea1de3263c05e1598646962', name: 'Direct Chats' },
    newChat: { id: 'c6295e4e98fa3f4e8eeeb475198a993e', name: 'New Chat' },
    directChat: { id: 'a42634d337506c88fc904393f3cfda49', name: 'Direct Chat' },
    messages: { id: 'xkayyl10dhd4ka4yxo3ahoij9', name: 'Messages' },
    chatRoom: { id: 'xpb545zk536mcar16fag2z020', name: 'Chat Room' },
    chatImageMessage: { id: '4drvwfz4zgq76ux5nbi7817xt', name: 'Chat Image Message' },
    chatRoom2: { id: 'it9im26jjufdolv87z9nf11xg', name: 'Chat Room 2' },
    chatRoom3: { id: 'k6xhex11dhiz23hg9aly2srt8', name: 'Chat Room 3' },
    notificationList: { id: 'xg37p3z2au0u1f217i8lph43f', name: 'Notification List' },
    notificationDetail: { id: 'u4iy4cjrhm1zmva2kwas2duyh', name: 'Notification Detail' },
    promotionModal: { id: 'vean5m6lpjz9f5cnu9c0bhbba', name: 'Promotion Modal' },
    test: { id: 'cz9qtydiooqwcq4uta5buwf61', name: 'Test' },
    htmlTest: { id: 'at3k8qhp311rxxnv1nvuw33s7', name: 'Html Test' },
    couponTest: { id: '1yhmeqq64qq66uht0rnfo6be8', name: 'Coupon Test' },
    testProductList: { id: 'u3ejkmvlyxk20xgtwv132t9gf', name: 'Test Product List' },
    testProductDetail: { id: 't0il0s98t4los8r4w4v1pktyi', name: 'Test Product Detail' },
    unreachedScreen: { id: 'k2lc1jay0h88zezsjggi2zd8z', name: 'Unreached Screen' },
    unreachedScreen2: { id: 'cdkrrp3saab2gr8r84n8hhq68', name: 'Unreached Screen 2' },
    testData2: { id: 'i3pkcfrbz8hn5rinxv7xu1pi8', name: 'Test Data 2' },
    testFilters: { id: 'eyd0x3nl6u5gt5nrludlz0556', name: 'Test Filters' },
  },
} as const;

/**
 * Derived from the object, so a folder added above joins this union by itself: 'account', 'home',
 * 'product' and so on.
 */
export type Folder = keyof typeof folders;

/**
 * Takes the keys folder by folder and then joins them into one union, so 'login' and 'myOrders'
 * both belong to it and a misspelt key fails to compile. The detour through a mapped type is
 * needed: `keyof` applied directly to the union of the folders would give only the keys that all
 * of them share, and that leaves nothing. A screen added to a folder becomes a valid key without a
 * change here.
 */
export type ScreenKey = { [Name in Folder]: keyof (typeof folders)[Name] }[Folder];

/**
 * Lays the folders out flat, so that `folders.orders.myOrders` is reached as `screens.myOrders`.
 * Keys must therefore be unique across all folders, not just within one: if two folders held the
 * same key, the later folder's entry would silently replace the earlier one. The compiler would
 * not notice, since `ScreenKey` merges equal keys and `Object.assign` with spread arguments
 * returns `any`. The empty object comes first as the target; without it the first folder would
 * itself be filled with the others' screens. The entries are the same objects as in `folders`, not
 * copies.
 */
export const screens: Record<ScreenKey, { id: string; name: string }> = Object.assign(
  {},
  ...Object.values(folders),
);
