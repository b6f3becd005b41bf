namespace Game;

/// <summary>What the enter key does to the dialog on top, in every scene: it confirms.</summary>
public partial class UILobby
{
    /// <summary>The picture of a golden button, and the sign of a sum of money.</summary>
    const string c_Golden = "button-primary", c_Money = "¥";

    /// <summary>
    /// The button that the enter key presses: the marked one, or else the only golden one of a dialog, of a match's results or of a form
    /// that was filled in. None that has a price, and none on other pages and popups as large as they are: a stray key could buy something.
    /// </summary>
    public Button? EnterButton
    {
        get
        {
            if ((Top?.Owner ?? Owner).GetBelow<EnterKeyButton>()?.Owner.Get<Button>() is { } marked) return CanReach(marked) ? marked : null;
            bool answers = Top is UIPopup && Top.Owner.Size != Top.Owner.Parent!.Size || Top is UIPage { m_Mode: UIPage.Mode.Windowed }
                || !IsInLobby || InputField.FormEnds;
            return Top != null && answers && GoldenButtons(Top.Owner) is [var only] && !HasPrice(only) ? only : null;
        }
    }

    /// <summary>Those that can be pressed now. What a list offers in each of its rows is no answer to the dialog.</summary>
    public static List<Button> GoldenButtons(SceneObject dialog) =>
        dialog.GetAllBelow<Button>().FindAll(static button => IsGolden(button) && CanReach(button) && button.Owner.GetAbove<ScrollRect>() == null);

    protected override void OnFrame()
    {
        // With Alt it is the full screen's.
        if (!Input.Pressed(Key.Return) && !Input.Pressed(Key.PadEnter) || Input.Held(Key.LeftAlt) || Input.Held(Key.RightAlt)) return;
        if (!CountsNow || EnterButton is not { } confirms) return;
        Input.Take(Key.Return);
        Input.Take(Key.PadEnter);
        confirms.Click();
    }

    /// <summary>A price stands on it, or whoever asks the question that it answers has said so.</summary>
    static bool HasPrice(Selectable button) => button.Owner.GetBelow<PriceTag>() is { Enabled: true }
        || button.Owner.GetAllBelow<Text>().Exists(static text => text.Value.Contains(c_Money));

    static bool IsGolden(Selectable button) => (button.TargetGraphic ?? button.Owner.Get<Graphic>()) is Image { Sprite.Name: c_Golden };

    static bool CanReach(Button button) => button.IsInteractable && PlaceOn(button) != null;

    /// <summary>Where a press meets a button: in its middle, or near a corner of one that lies behind other things. Null while all of it is covered.</summary>
    internal static Vector2? PlaceOn(Button button)
    {
        foreach (Vector2 toCorner in (ReadOnlySpan<Vector2>)[new(0), new(-.48f, -.48f), new(.48f, -.48f), new(-.48f, .48f), new(.48f)])
            if (Canvas.Of(button.Owner) != null && Pointers.Find(Middle(button, toCorner)) is { } found && found.GetAbove<Button>() == button)
                return Middle(button, toCorner);
        return null;
    }

    /// <summary>On the screen.</summary>
    /// <param name="aside">By so much of the button's size.</param>
    internal static Vector2 Middle(Button button, Vector2 aside = default) => Canvas.Of(button.Owner)!.SceneToScreen(
        new Vector3(button.Owner.ToScene(button.Owner.Center + button.Owner.Size * aside), 0));
}
