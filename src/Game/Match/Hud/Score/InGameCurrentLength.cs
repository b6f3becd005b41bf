namespace Game;

/// <summary>The own snake's length, in every mode. A great gain lets it jump.</summary>
public class InGameCurrentLength : Component
{
    public Text m_CurrentLength;
    public int m_GreatGain = 15;

    int m_Shown;

    protected override void OnFrame()
    {
        if (PlayerController.Inst?.Slither is not { } own || (int)own.Score == m_Shown) return;
        if ((int)own.Score - m_Shown >= m_GreatGain && Owner.Get<Animator>() is { Playing: false } jump) jump.Play("Gain");
        m_Shown = (int)own.Score;
        m_CurrentLength.Value = NumberText.Grouped(m_Shown);
    }
}
