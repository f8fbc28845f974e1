/*
 * Registers the names of request slots in the store, so that a slot exists before its request was
 * sent or its module loaded. The names are kept as text separated by white space, grouped by the
 * top-level key they belong to, in one list for slots that get data and one for slots that stay
 * empty. Both are joined once, when the module loads, and `declareSlots` hands the result to the
 * store in a single action. The store must have been connected by `startStore` before that call.
 */
import { addEmptySlots, type SlotNames } from '@/base/store/parts';
import { slotKeys } from '@/base/store/state';
import { store } from '@/base/store/store';

/**
 * The slots of all requests, by top-level key. Pages outside this repository read them before a request is sent, and
 * even if the module that declares it isn't loaded.
 */
const filled: SlotNames = {
  velmocore: `
    addFamilyMember addInsuranceForEmiratesId addNewInsurance allInsuranceProviders AppConfig
    authCreateEmailPassword authDisableBiometric authEnableBiometric authForgotEmailPassword
    authResendEmailOTP authResendEmailPassword authResendOtp authResendPasswordLink authSendEmailOTP
    authSendOtp authUpdateEmail authUpdateEmailPassword authUserLogOut authVerifyEmail authVerifyEmailWithLink
    cancelAndRefundAppointment cancelAppointmentApi captureAreaLead cdmServices checkCdmAppointmentEligibility
    checkEmailExist CheckForAppUpdate checkPatientInHis checkPatientInTavrinHis checkUserExist cmsAccessToken
    cmsCommonApi completeProfileApi createAppointmentApi deleteAccount deleteBiometricSetting deleteHPEntry
    deleteInsurance deleteProfile enableBiometricSetting familyMember genrateSupportTicket getAccessToken
    getAppointmentDetailsApi getAppointmentsApi getAppoitmentDetailWithLatLongApi
    getAppoitmentDetailWithRxPreOrder getAvailableSlots getAvailableSlotsCount getCdmAppointmentDetails
    getCitiesData getCityListApi getCommonServiceData getCountryFlagsData getCountryListApi getEmailData
    getfacilityInsuranceMapping getFirstTimeAccess getHistoricalSyncTimestamp getHPOnboardingData getHpSummary
    getHPViewAllData getHpViewConfig getLinkAccountStatus getLoginType getLoyaltyData getLoyaltyOffers
    getNationalityBlobList getNationalityList getNewRewardix getNotificationSetting getNPSMyOrderJson
    getOnboardingData getOnboardingDataCMS getOnboardingSync getPatientWiseHPOnboardingData getQuestions
    getSecureQuestiner getStateListApi getUaePassLogoutRedirectUrl getUaePassRedirectConfig
    getUaePassRedirectUrl getUserEligibility guestAccessToken guestCheckoutRegister NPSCheck NPSCommonGet
    NPSCommonPost patientProfile patientProfileList patientsAllInsurance postAnswers postHPEntry
    postHpViewConfig postSkinAISummary quickBookAppointmentWithDoctor readEmiratesID
    reasonCancelAppointmentApi requestDeleteAccount rescheduleAppointmentApi resetHistoricalSync sendOtp
    setOnboardingCountries SpecificAppConfig submitPostConsultationFeedback uaePassUpsertUserData
    updateInsurance updateLocaleData updateNotificationSetting verifyOtp`,
  teleconsultant: `
    addInsuranceForEmiratesId addNewInsurance addRemoveDoctor allInsuranceProviders bookedPackageDetails
    bookedPackageList cancelAndRefundAppointment cancelAppointmentApi cancelPackage cancelPackageAppointment
    cancelYellowToast cdmServices checkCdmAppointmentEligibility clearall clinicDetails clinicList cmsClinicDetails
    cmsDoctorDetails cmsPackageList createAppointmentApi deleteInsurance doctorDetails doctorFacilitySearch
    doctorSpecialitySearch documents facilityPackages getAllActivePackages getAllRecordsInList
    getAllSpecialityList getAppointmentCancellationReasons getAppointmentDetailsApi getAppointmentsApi
    getAppoitmentDetailWithLatLongApi getAppoitmentDetailWithRxPreOrder getAvailableSlots
    getAvailableSlotsCount getBanners getBannersBottom getBannersMiddle getBannersQuickBooking getBannersTop
    getBannersWeb getCareviaPackages getCdmAppointmentDetails
    getDoctorFilter getDoctorList getDoctorListFacility getDoctorListSpeciality getFacilityDoctorList
    getfacilityInsuranceMapping getHomeScreenBanner getMyDoctorList getNotifications getOrderAppointmentList
    getPackageAppointments getPackagesBySearch getPastDoctorsList getPharmacyHomeScreenBanner getQuestions getRelatedPackages getRxPreOrder
    getSpecialityDoctorList getStaticContent guestFlowLabReports labsOnHomeMarkReportViewd labsOnHomeSummary
    markRecordViewed myPrescriptionDetails myPrescriptionOrderDetails
    myPrescriptionOrderTicketNotificationDetails myRecords packageAmountList packageCliniclist packageDetails
    packageList patientsAllInsurance postAnswers quickBookAppointment quickBookAppointmentWithDoctor
    reasonCancelAppointmentApi recentSearches recordRevampCount rescheduleAppointmentApi
    setNotificationsAsRead submitPostConsultationFeedback syncData syncStatus teleSearches topTrendSearches
    updateInsurance`,
  epharmacy: `
    addItemsToCart addToCart addToCartV2 addToWishList addUserAddress appliedCoupon cancelMergeCart
    cancelOrderItem cancelOrderReducer cartProductsRecommendation createOrder createReturnItem createRxCart
    defaultUserAddress deleteCoupon deleteProducts deleteProductsV2 downloadInvoiceReducer FBTAddToCart
    getAllBrands getAllCategory getAllReferrals getBannerSliderJson getBestSellerProductsBySearch
    getBrandsByCategory getCancelledOrderDetails getCart getCartDetails getCartMarketBanner getCartV2
    getCategoryBanner getCategoryByLevel getCategoryByParentId getCategoryTree
    getCommonProductCarouselBySearch getCommonServiceCartData getCurrentLocation getDefaultLocation
    getEssentialProducts getEssentialProductsBySearch getEssentialProductsJson getFBTProductsBySearch
    getHealthConditions getHealthConditionsJson getLandingPageData getMyInStoreOrder getMyOrderJson
    getNewArrivalsProductsBySearch getOffBoxJson getPharmacyBanner getPharmacyBannersBottom
    getPharmacyBannersMiddle getPharmacyOrdersCount getPharmacyShopByBrand getPopularCategories getPopularJson
    getPrescriptionOrderDetails getProductByFilter getProductDetails getProductDetailsPDP getProductDetailsWeb
    getProductFilter getProductsByAutoSuggest getQuickFilter getRecommendedProducts getReferralCode
    getReturnDetails getReturnStatus getRewaridixpoints getShopByBrandsJson getStaticBannerJson getTopDeals
    getTopDealsJson getTrendingProducts getTrendingProductsBySearch getTrendingProductsJson
    getUploadedRxDetails getUserAddress getUserZone getVendureCategoryTree getWishList getWishListSkuIDs
    getZonesForLatLong initiatePayment inStoreOrderDetails listOfCoupon mergeCart mergeCartDetails
    newMergeCart orderDetailsReducer PaymentConfirmation PaymentConfirmationV3 postNotificationData
    removeFromWishList removeUserAddress reorder returnOrderReducer setPaymentMethod setPaymentMode
    topSellingProducts trackProductReducer updateCart updateCartV2 updateUserZone uploadRXAllDocuments
    uploadRXDeleteDocument uploadRXDeleteDocumentV1 uploadRXPatientDocument uploadRXPatientDocumentV1
    uploadRXSupportTicket uploadRXSupportTicketV1 velmoOnlineAddToCart`,
  dod: `
    getInformationContent getInstantGpDoctor`,
  homecare: `
    addToWishHomecareList blockSlot confirmSlot createCart deleteCart deleteCartEntryNumber
    deleteMultipleCartEntryNumber getBookingDetail getCartCount getCartSlot getCompletedOrders getHcCart
    getHomecareAppointmentCancel getHomecareAppointmentDetail getHomecareFeedbackQuestionaire
    getHomecarePaymentOrderstatus getIndividualCartSlot getIndividualCartSlotEvery getMainCartSlot
    getServiceCategory getServiceCategoryCarousel getServiceCategoryDetail getServicePrice getServicesPackages
    getUpcomingOrders getWishHomecareList getWishListHomecareSkuIDs initiateHomecarePayment
    postHomecareFeedbackQuestionaire removeFromWishHomecareList rescheduleBooking updateBooking updateCart
    updateCartMapUser updateHomecareFeedbackQuestionaire updatePayment`,
  homeScreenReducer: `
    GET_APPOINTMENT_LIST_V2 GET_CMS GET_FACILITY_LIST GET_FEATURED_ITEMS
    GET_LANDING_PAGE GET_ORDERS_LIST GET_PACKAGES_BY_CATEGORY_ID GET_PACKAGES_FOR_FACILITY
    NEW_GET_FACILITY_BY_ID NEW_GET_PACKAGES_LIST NEW_POST_CONFIRM_BOOKING`,
};

/** These slots stay empty. Some would contain tokens, cards or payments, which outside pages mustn't read. */
const empty: SlotNames = {
  velmocore: `
    addNewCard authNotYouRegistration authRefreshToken authSetEmailPassword authUserRegister
    authVerifyBiometric authVerifyEmailOTP authVerifyEmailPassword authVerifyOtp authVerifyUaePass
    authVerifyUserAttribute callTeleconsultService getCardStatus getOldTokenDetails getPaymentCards
    getPaymentOrderstatus initiatePayment oauthCallback removePaymentCard saveNewCard setDefaultCard
    uaePassLoginAccessCode`,
  teleconsultant: `
    autoSuggestionSearch bookPackage callTeleconsultService getPaymentOrderstatus initiatePayment`,
  epharmacy: `
    cartFillers getCrossModuleComponentData getPharmacyCategoriesMenu getProductDetailsWebUrlKey
    getProductDetailsWebUrlKeyOnly getProductPromotionRules getProductsByBrand getProductsByCategory
    getProductsBySearch removeItemFromCart removeMultipleItemsFromCart updateItemsInCart wishListMap`,
  homecare: `
    getConsentForm`,
};

/**
 * `slotKeys` decides which keys are declared: a key that only appears in the lists above is left
 * out. The default matters for keys such as `dod`, which have no empty slots: without it the text
 * would end with the word "undefined", which would look like another slot name. `filled` has no
 * such default, so a new slot key needs a text there. After the join nothing tells the two lists
 * apart, so moving a name between them doesn't change what is declared. The same name may stand
 * under several keys, as `updateInsurance` does, because each key has its own text.
 */
const slots: SlotNames = Object.fromEntries(slotKeys.map(key => [key, `${filled[key]} ${empty[key] ?? ''}`]));

/** Call this after the first screen, which doesn't need these slots, and is visible earlier without them. */
export const declareSlots = () => void store.dispatch(addEmptySlots(slots));
