namespace Game;

/// <summary>Where an advert is shown.</summary>
public enum AdScene { OPEN_BOX = 0, STORE = 1, BOTTLE = 2, LUCKYTOYAD = 3, SUMMARY = 4, GETFREESKIN = 5, PTOKENTASK = 6 }
