namespace Game;

/// <summary>Switches effects off while pages cover them. Ours never shine through, so there is nothing to do yet.</summary>
[Unbuilt]
public class UIEffectController : Component
{
    public void Play() { }
}
