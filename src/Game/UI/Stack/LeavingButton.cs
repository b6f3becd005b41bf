namespace Game;

/// <summary>Marks a button that leads on from what is shown, such as a match's results, a task or a question: who clicks on and on has to read it first.</summary>
public class LeavingButton : Component;
