namespace UI;

/// <summary>The keys of the screens and popups, which also serve as their names.</summary>
public static class ScreenNames
{
    public const string BuyBoosterPopup = "Screens/BuyBoosterPopup.prefab";
    public const string AdditionalRevivePopup = "Screens/AdditionalRevivePopup.prefab";
    public const string BuyHeartPopup = "Screens/BuyHeartPopup.prefab";
    public const string GameScreen = "Screens/GameScreen.prefab";
    public const string HomeScreen = "Screens/HomeScreen.prefab";
    public const string NoLevelPopup = "Screens/NoLevelPopup.prefab";
    public const string NoAdsOffer = "Screens/NoAdsOffer.prefab";
    public const string PauseScreen2 = "Screens/PauseScreen 2.prefab";
    public const string RateUsPopUp = "Screens/RateUsPopUp.prefab";
    public const string ConfirmRestartPopup = "Screens/ConfirmRestartPopup.prefab";
    public const string ConfirmLosingPopup = "Screens/ConfirmLosingPopup.prefab";
    public const string LoseLevelStarsScreen = "Screens/LoseLevelStarsScreen.prefab";
    public const string LoseLevelStepsScreen = "Screens/LoseLevelStepsScreen.prefab";
    public const string LoseLevelTimeScreen = "Screens/LoseLevelTimeScreen.prefab";
    public const string LoseLevelUniversalScreen = "Screens/LoseLevelNOStarsScreen.prefab";
    public const string ConfirmOtherLevelPopup = "Screens/ConfirmOtherLevelPopup.prefab";
    public const string ConfirmExitPopup = "Screens/ConfirmExitPopup.prefab";
    public const string SettingsScreen = "Screens/SettingsScreen.prefab";
    public const string TimeLevelInitialScreen = "Screens/TimeLevelInitialScreen.prefab";
    public const string UnlockBoosterPopup = "Screens/UnlockBoosterPopup.prefab";
    public const string SaveErrorPopup = "Screens/SaveErrorPopup.prefab";
    public const string WarningScreen = "Screens/WarningScreen.prefab";
    public const string WinScreen1 = "Screens/WinScreen 1.prefab";
    public const string WinScreen2 = "Screens/WinScreen 2.prefab";
    public const string StoreScreen = "Store/Screens/StoreScreen.prefab";
    public const string HardLevelInitialScreen = "Screens/HardLevelInitialScreen.prefab";
    public const string VeryHardLevelInitialScreen = "Screens/VeryHardLevelInitialScreen.prefab";
    public const string ProfileAvatarPopup = "Screens/Profile/ProfileAvatarPopup.prefab";
    public const string ProfileBadgePopup = "Screens/Profile/ProfileBadgePopup.prefab";
    public const string ProfilePopup = "Screens/Profile/ProfilePopup.prefab";
    public const string RoadMapWidget = "Screens/RoadMap/RoadMapWidget.prefab";
    public const string ReplayLevelPopup = "Screens/RoadMap/ReplayLevelPopup.prefab";
    public const string GiftInfiniteMovesScreen = "Screens/GiftInfiniteMovesScreen.prefab";
    public const string LavaEventSuggestStartScreen = "Screens/LavaEventSuggestScreen.prefab";
    public const string LavaEventProgressScreen = "Screens/LavaEventProgressScreen.prefab";
    public const string LavaEventLoseScreen = "Screens/LavaEventLoseScreen.prefab";
    public const string LavaEventWinScreen = "Screens/LavaEventWinScreen.prefab";
    public const string LavaEventMatchmakingScreen = "Screens/LavaEventMatchmakingScreen.prefab";
    public const string LavaEventInfoScreen = "Screens/LavaEventInfoScreen.prefab";
    public const string LoadingScreen = "Screens/LoadingScreen.prefab";
    public const string FeaturePreviewPopup = "Screens/FeaturePreviewPopup.prefab";

    // Reserved keys, for which the game has no screens.
    public const string DebugScreen = "Screens/DebugScreen.prefab";
    public const string NoAdsScreen = "Screens/NoAdsScreen.prefab";
    public const string NoSpacePopup = "Screens/NoSpacePopup.prefab";
    public const string PauseScreen1 = "Screens/PauseScreen 1.prefab";
    public const string WaitScreen = "Store/Screens/WaitScreen.prefab";
}
