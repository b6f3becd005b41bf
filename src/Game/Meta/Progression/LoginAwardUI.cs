namespace Game;

/// <summary>The daily award for logging in, still without content.</summary>
[Unbuilt]
public class LoginAwardUI : Component;
