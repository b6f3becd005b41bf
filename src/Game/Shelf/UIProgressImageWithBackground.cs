namespace Game;

/// <summary>Here each picture has a mark inside, its first child, that is shown while it is filled.</summary>
[Unused("A general part that no template needs so far.")]
public class UIProgressImageWithBackground : UIProgressImage
{
    public override void UpdateProgress()
    {
        if (!BeginUpdate()) return;
        for (int i = 0; i < m_MaxProgress; i++)
        {
            SceneObject item = Draw(i, i < m_Progress ? m_ProgressPrefab.Sprite : null);
            if (item.Children.Count > 0) item.Children[0].SetActive(i < m_Progress);
        }
        EndUpdate();
    }
}
