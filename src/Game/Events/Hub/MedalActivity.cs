namespace Game;

/// <summary>Tells at the start button that matches bring more medals. It shows nothing yet.</summary>
public class MedalActivity : Component
{
    public void SetData() { }
}
