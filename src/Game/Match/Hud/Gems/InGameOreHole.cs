namespace Game;

/// <summary>The hole in the middle of a gem battle. It counts down to the next gems, and trembles at each number.</summary>
public class InGameOreHole : Component
{
    const float c_From = 10, c_To = .5f, c_Early = .02f;
    const int c_FirstShown = 5;

    /// <summary>Has the clips "End", at rest, and "Begin".</summary>
    public Animator anim;
    public ArtNum mCountDown;

    Tween mSequence;

    public void StartGemGenerate(float delay)
    {
        Clear();
        anim.Play("End");
        mSequence = this.Animate(c_From, c_To, delay - c_Early, Show).Ease(Ease.Linear);
    }

    public void Clear()
    {
        mSequence.Kill();
        mCountDown.SetNum(-1, 0);
    }

    protected override void OnDisabled() => Clear();

    void Show(float value)
    {
        int number = Math.Max((int)value, 1);
        if (number > c_FirstShown || number == mCountDown.CurNum) return;
        mCountDown.SetNum(number, 0);
        anim.Play("Begin");
    }
}
