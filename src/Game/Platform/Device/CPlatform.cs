namespace Game;

/// <summary>The kinds of device that the client is made for.</summary>
public enum CPlatform { DEFAULT, ANDROID, IOS, PC, VARIZA_MOBILE }
