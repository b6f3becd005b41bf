namespace Game;

/// <summary>The lobby of the special modes, still without content.</summary>
[Unbuilt]
public class MessLobbyMainUI : Component;
