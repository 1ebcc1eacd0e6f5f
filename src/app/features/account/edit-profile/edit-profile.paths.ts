export const profileFormPath = '/v1/mobileApp/profileForm';
