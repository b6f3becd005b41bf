namespace Game;

/// <summary>Lets all buttons and toggles of its scene be heard.</summary>
public class UIClickSound : Component
{
    public AudioItem m_Sound;

    protected override void OnEnabled() => Selectable.AnyClicked.Add(Play);
    protected override void OnDisabled() => Selectable.AnyClicked.Remove(Play);

    void Play() => SoundManager.PlayOnce(m_Sound);
}
