namespace Game;

/// <summary>A number from 1 to 99, drawn as pictures. One digit stands alone in the middle; nothing is shown for other numbers.</summary>
public class InGameArtNum : Component
{
    const int c_Largest = 99;

    /// <summary>A state for each digit.</summary>
    UIStateItem mDigit0, mDigit1;
    Vector3 digit0Pos;
    int mNum, targetNum = -1;

    /// <summary>Shown from the next frame on.</summary>
    public void SetNum(int num) => targetNum = num;

    protected override void OnCreated()
    {
        (mDigit0, mDigit1) = (Owner.Find("Digit0")!.Get<UIStateItem>()!, Owner.Find("Digit1")!.Get<UIStateItem>()!);
        digit0Pos = mDigit0.Owner.LocalPosition;
        Hide();
    }

    protected override void OnFrame()
    {
        if (mNum == targetNum) return;
        mNum = targetNum;
        Hide();
        if (mNum > c_Largest) Debugger.LogWarning("数值太大");
        if (mNum is < 1 or > c_Largest) return;
        bool two = mNum >= 10;
        mDigit0.Owner.LocalPosition = two ? digit0Pos : Vector3.Zero;
        Show(mDigit0, mNum % 10);
        if (two) Show(mDigit1, mNum / 10);
    }

    void Hide()
    {
        mDigit0.Owner.SetActive(false);
        mDigit1.Owner.SetActive(false);
    }

    static void Show(UIStateItem digit, int value)
    {
        digit.State = value;
        digit.Owner.SetActive(true);
    }
}
