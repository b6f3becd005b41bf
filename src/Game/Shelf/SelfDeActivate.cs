namespace Game;

/// <summary>Lets buttons and animations hide its object.</summary>
[Unused("A general part that no template needs so far.")]
public class SelfDeActivate : Component
{
    public void DeActivate() => Owner.SetActive(false);
}
