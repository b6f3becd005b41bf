namespace Game;

static class SoundFading
{
    /// <summary>Leads the volume evenly to another, in place of a fade that is under way. It goes on while the game is paused.</summary>
    public static Tween FadeTo(this SoundSource source, float volume, float seconds)
    {
        Tweens.Kill(source);
        return source.Animate(source.Volume, volume, seconds, value => source.Volume = value).Ease(Ease.Linear).RealTime();
    }
}
