namespace Game;

/// <summary>Lets buttons and animations hide its object.</summary>
public class SelfDeActivate : Component
{
    public void DeActivate() => Owner.SetActive(false);
}
