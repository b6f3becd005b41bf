/*
 * SetNum hides both digits, shows those the number needs and lets the whole object shrink from
 * c_PopScale to normal size while its group, if any, fades in. The last number is kept, so setting
 * it again doesn't repeat the pop.
 */
namespace Game;

/// <summary>A number of at most two digits, drawn as pictures, that pops in. Nothing is shown below 1.</summary>
[OutlivesLogin]
public class ArtNum : Component
{
    const float c_PopScale = 1.2f;

    public static float animateTime = .2f;

    /// <summary>The ones and the tens; ten sprites a colour.</summary>
    [NonSerialized] public UIStateImage? mDigit0, mDigit1;
    [NonSerialized] public CanvasGroup? mGroup;
    [NonSerialized] public int mNum;
    Tween mSequence;

    public int CurNum => mNum;

    public void SetNum(int num, int color)
    {
        if (num == mNum) return;
        mNum = num;
        mDigit0?.Owner.SetActive(false);
        mDigit1?.Owner.SetActive(false);
        if (num < 1) return;
        Show(mDigit0, num % 10, color);
        // 42 shows a 4 and a 2; 7 has no tens, so its second picture stays hidden.
        if (num / 10 % 10 > 0) Show(mDigit1, num / 10 % 10, color);
        Pop();
    }

    protected override void OnCreated()
    {
        mDigit0 = Owner.Find("Digit0")?.Get<UIStateImage>();
        mDigit1 = Owner.Find("Digit1")?.Get<UIStateImage>();
        mGroup = Owner.Get<CanvasGroup>();
        // -1 differs from the initial 0, so it gets past the equality check and hides both digits.
        SetNum(-1, 0);
    }

    static void Show(UIStateImage? digit, int value, int color)
    {
        if (!digit.Alive()) return;
        // Colour 2 and digit 7 give state 27.
        digit.State = color * 10 + value;
        digit.Owner.SetActive(true);
    }

    void Pop()
    {
        mSequence.Kill();
        Owner.Scale = new(c_PopScale, c_PopScale, 1);
        mSequence = Tween.Sequence(Owner).Append(Owner.ScaleTo(1, animateTime).Ease(Ease.InExpo));
        if (!mGroup.Alive()) return;
        mGroup.Alpha = 0;
        mSequence.Join(mGroup.FadeTo(1, animateTime));
    }
}
