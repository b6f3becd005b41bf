namespace Game;

/// <summary>Explains once how skills are set off, over the loading page.</summary>
[OutlivesLogin]
public class LoadingSkillGuide : Component
{
    /// <summary>1 once the player has read it in this run.</summary>
    public static int ShowState;

    [NonSerialized] public VoidCallback? m_OnComplete;

    public void Show(VoidCallback? onComplete)
    {
        m_OnComplete = onComplete;
        Owner.SetActive(true);
    }

    public void OnClicked()
    {
        m_OnComplete?.Invoke();
        ShowState = 1;
        Owner.SetActive(false);
        // Not again before the settings are asked for anew.
        LocalPlayerDatabase.Settings?.ShowSkillGuide = false;
    }
}
