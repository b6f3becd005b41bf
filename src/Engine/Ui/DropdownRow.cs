namespace Engine;

/// <summary>An option in the open list of a dropdown.</summary>
public class DropdownRow : Button
{
    public Image? Picture;

    /// <summary>Shown at the chosen option.</summary>
    public SceneObject? Mark;

    public virtual void Show(DropdownOption option, bool chosen)
    {
        Label?.Value = option.Text;
        Mark?.SetActive(chosen);
        if (Picture == null) return;
        Picture.Sprite = option.Image;
        Picture.Owner.SetActive(option.Image != null);
    }
}
