namespace Game;

/// <summary>Fills its text from the table of special texts.</summary>
[Unused("A general part that no template needs so far.")]
public class SpecialTextUI : Component
{
    public int m_TextID = -1;

    public void SetText()
    {
        if (m_TextID != -1 && LocalResources.SpecialTextTable.Find(m_TextID) is { } row) Owner.Get<Text>()?.Value = row.Text;
    }

    protected override void OnStart() => SetText();
}
