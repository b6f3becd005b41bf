namespace Game;

/// <summary>The daily award for logging in, still without content.</summary>
public class LoginAwardUI : Component;
