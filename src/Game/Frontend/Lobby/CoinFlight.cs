/*
 * Each time the object is enabled, 14 coins restart from its middle; each runs one tween sequence
 * out, over to the target and into Arrive, which hides it for reuse.
 */
namespace Game;

/// <summary>While it is shown, coins burst from its middle and gather at a target.</summary>
public class CoinFlight : Component
{
    const int c_Coins = 14;

    public SceneObject m_Coin;
    public SceneObject? m_Target;
    public AudioItem m_Sound = new();

    protected override void OnEnabled()
    {
        while (Owner.Children.Count < c_Coins) m_Coin.Copy(Owner);
        // Waits grow by .04, so the last coin starts at 13 × .04 = .52.
        for (int i = 0; i < c_Coins; i++) Fly(Owner.Children[i], i * .04f);
    }

    void Fly(SceneObject coin, float delay)
    {
        Vector2 burst = MathUtility.Direction(Chance.Source.NextSingle() * MathF.Tau) * new Vector2(1, .6f) * Chance.Source.Next(90, 240);
        // A coin still flying from an earlier showing would otherwise be moved by two sequences.
        Tweens.Kill(coin);
        (coin.AnchoredPosition, coin.Scale) = (Vector2.Zero, Vector3.Zero);
        coin.SetActive(true);
        Tween.Sequence(coin).Wait(delay).Append(coin.MoveTo(burst, .3f)).Join(coin.ScaleTo(1, .2f))
            .Append(coin.MoveWorldTo(m_Target?.Position ?? Owner.Position, .45f).Ease(Ease.InCubic)).Join(coin.ScaleTo(.6f, .45f))
            .OnComplete(() => Arrive(coin));
    }

    void Arrive(SceneObject coin)
    {
        coin.SetActive(false);
        SoundManager.PlayOnce(m_Sound);
        if (m_Target == null) return;
        // Coins land in quick succession; finishing the running punch first keeps the target's
        // scale from drifting.
        Tweens.Kill(m_Target, complete: true);
        m_Target.PunchScale(.25f, .2f, 2);
    }
}
