namespace Game;

/// <summary>Lets all buttons and toggles of its scene be heard.</summary>
public class UIClickSound : Component
{
    public AudioItem m_Sound;

    protected override void OnEnabled() => this.WhileShown().Listen(Selectable.AnyClicked, Play);

    void Play() => SoundManager.PlayOnce(m_Sound);
}
