namespace Game;

/// <summary>Plays any sound on its object's source.</summary>
[Unused("A general part that no template needs so far.")]
public class PlayAudioClip : Component
{
    public void Play(Sound? clip)
    {
        if (Owner.Get<SoundSource>() is not { } source) return;
        source.Sound = clip;
        source.Play();
    }
}
