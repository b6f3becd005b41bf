/*
 * Each late frame it looks for the highest active give button below its own object and moves the
 * pointer there, or hides the pointer if there is none.
 */
namespace Game;

/// <summary>Points at the uppermost player of a rank who can be given beans, until somebody was.</summary>
public class JackpotGiveGuide : Component
{
    public SceneObject m_GuideObj, m_RankContent;
    public int m_GuideID;

    protected override void OnLateFrame()
    {
        // Once the guide is complete this switches the component off, and the same pass still
        // hides the pointer.
        Enabled = !LocalPlayerDatabase.IsGuideComplete(m_GuideID);
        SceneObject? first = Enabled ? FindFirst() : null;
        m_GuideObj.SetActive(first != null);
        if (first != null) m_GuideObj.Position = first.Position;
    }

    SceneObject? FindFirst()
    {
        SceneObject? first = null;
        // While nothing is found the comparison with null is false, so the first fitting button is
        // taken; later ones replace it unless it is higher.
        for (int i = 0; i < m_RankContent.Children.Count; i++)
            if (m_RankContent.Children[i].Get<RankItem>()?.m_Give?.m_GiveBtn is { Active: true } button && button.Position.Y < Owner.Position.Y
                && !(first?.Position.Y > button.Position.Y)) first = button;
        return first;
    }
}
