namespace Engine;

/// <summary>One writes with what stands here, such as emoji or the button that sends: a press on it takes the focus from no input field.</summary>
public sealed class KeepsKeyboard : Component;
