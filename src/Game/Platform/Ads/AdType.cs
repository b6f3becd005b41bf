namespace Game;

/// <summary>What kind of advert a network shows. A video is worth more to the player than a picture.</summary>
public enum AdType { None = 0, RewardedVideo = 1, InterstitialAd = 2 }
