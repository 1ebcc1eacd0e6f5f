export const deckPaths = {
  decks: '/v1/mobileApp/bi/deck',
  deck: '/v1/mobileApp/bi/deck/:id',
  search: '/v1/mobileApp/bi/deck/searchDecks',
  activity: '/v1/mobileApp/bi/deck/deckActivity/:viewed',
  create: '/v1/mobileApp/bi/deckAdmin/deck',
  update: '/v1/mobileApp/bi/deckAdmin/deck/:id',
  delete: '/v1/mobileApp/bi/deckAdmin/deck/:id/delete',
  addAttachment: '/v1/mobileApp/bi/deckAdmin/addAttachment',
  updateAttachment: '/v1/mobileApp/bi/deckAdmin/attachment/:id',
  deleteAttachment: '/v1/mobileApp/bi/deckAdmin/attachment/:id/delete',
  auth: '/v1/mobileApp/bi/deckAdmin/auth/:id',
  move: '/v1/mobileApp/bi/deckAdmin/moveDecks',
} as const;
