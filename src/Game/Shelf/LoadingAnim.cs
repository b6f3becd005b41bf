namespace Game;

/// <summary>Shows progress by nine marks that light up one after the other.</summary>
[Unused("The loading page has a bar, and nothing drives a second display.")]
public class LoadingAnim : Component
{
    /// <summary>The first child of each is its dark look, the second the lit one.</summary>
    public List<SceneObject> objectList;
    public Text m_ProgressText;
    public SceneObject m_StartIcon;

    protected override void OnStart()
    {
        foreach (SceneObject mark in objectList) mark.Children[1].SetActive(false);
    }

    public void SetProgress(float p)
    {
        m_ProgressText.Value = $"{(int)(p * 100)}%";
        int lit = (int)(p * 10) - 1;
        if (lit < 0) return;
        bool full = lit >= objectList.Count;
        m_StartIcon.SetActive(full);
        // The first two stay beside each other; from then on one replaces all before it.
        for (int i = 0; i < objectList.Count && (full || lit > 1); i++)
            if (full || i < lit) objectList[i].SetActive(false);
        if (full) return;
        objectList[lit].Children[0].SetActive(false);
        objectList[lit].Children[1].SetActive(true);
    }
}
