namespace Game;

/// <summary>Starts its object's source whenever the object is shown.</summary>
[Unused("A general part that no template needs so far.")]
public class PlayAudioOnEnable : Component
{
    // A frame later, when the source is enabled too.
    protected override void OnEnabled() => this.After(0, Play);

    protected override void OnDisabled() => this.Cancel(Play);

    void Play() => Owner.Get<SoundSource>()?.Play();
}
