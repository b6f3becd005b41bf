namespace Game;

/// <summary>The one settings object of the client.</summary>
public partial class GameSettings : Component;
