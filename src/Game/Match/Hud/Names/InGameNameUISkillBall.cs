namespace Game;

/// <summary>The skills that a snake carries, as a row of icons.</summary>
[Unused("No match or mode shows it so far.")]
public class InGameNameUISkillBall : Component
{
    const int c_Kinds = 8;

    public UIStateImage m_ImageTemp;
    public SceneObject m_Container;

    readonly UIStateImage?[] mGems = new UIStateImage?[c_Kinds + 1];

    /// <summary>Bit k - 1 stands for skills of kind k.</summary>
    public void SetCount(int count)
    {
        for (int kind = 1; kind <= c_Kinds; kind++)
        {
            bool carried = (count >> kind - 1 & 1) != 0;
            if (mGems[kind] is not { } icon)
            {
                if (!carried) continue;
                mGems[kind] = icon = m_ImageTemp.Copy(m_Container);
                icon.State = kind;
            }
            icon.Owner.SetActive(carried);
        }
    }

    protected override void OnStart() => m_ImageTemp.Owner.SetActive(false);
}
