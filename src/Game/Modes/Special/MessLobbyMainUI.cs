namespace Game;

/// <summary>The lobby of the special modes, still without content.</summary>
public class MessLobbyMainUI : Component;
