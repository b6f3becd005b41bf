namespace Game;

/// <summary>Lets all buttons of its scene be heard.</summary>
public class UIClickSound : Component
{
    public AudioItem m_Sound;

    protected override void OnEnabled() => Button.AnyClicked += Play;
    protected override void OnDisabled() => Button.AnyClicked -= Play;

    void Play(Button button) => SoundManager.PlayOnce(m_Sound);
}
