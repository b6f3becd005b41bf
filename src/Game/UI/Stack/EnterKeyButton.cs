namespace Game;

/// <summary>Lets the enter key press the button on its object, where that isn't the one golden button of a dialog.</summary>
public class EnterKeyButton : Component;
