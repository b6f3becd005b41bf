namespace Game;

/// <summary>Lets who watches a match follow the next player when the watched one dies.</summary>
public class InGameAutoSwitchButton : Component, IPointerClick
{
    public SceneObject m_TextOn, m_TextOff;

    public void SetState(bool accept)
    {
        m_TextOn.SetActive(accept);
        m_TextOff.SetActive(!accept);
    }

    public void OnPointerClick(PointerEvent pointer) => SetState(PlayedMatch.Current.AutoSwitchWitnessOn = !GameRuntimeMP.AutoSwitchWitnessOn);

    protected override void OnCreated()
    {
        SetState(GameRuntimeMP.AutoSwitchWitnessOn);
        Owner.SetActive(GameRuntimeMP.Has(Trait.Switch));
    }
}
