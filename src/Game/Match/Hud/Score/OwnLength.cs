namespace Game;

/// <summary>Writes the own snake's length into the text beside it. A great gain lets it jump.</summary>
public class OwnLength : Component
{
    public int m_GreatGain = 15;

    int m_Shown;

    protected override void OnFrame()
    {
        if (PlayerController.Inst?.Slither is not { } own || (int)own.Score == m_Shown) return;
        if ((int)own.Score - m_Shown >= m_GreatGain && Owner.Get<Animator>() is { Playing: false } jump) jump.Play("Gain");
        m_Shown = (int)own.Score;
        Owner.Get<Text>()!.Value = NumberText.Grouped(m_Shown);
    }
}
