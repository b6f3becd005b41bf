namespace Game;

/// <summary>The kinds of device by which parts of a scene are switched.</summary>
public enum Platform { DEFAULT, MOBILE, PC, VARIZA_MOBILE }
