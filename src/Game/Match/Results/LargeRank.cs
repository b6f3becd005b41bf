namespace Game;

/// <summary>The player's place as end screens show it large.</summary>
static class LargeRank
{
    enum Place { Gold, Silver, Bronze, Plain }

    const float c_NarrowShadow = 258, c_WideShadow = 349, c_WideShadowShift = 12;

    public static void Write(UIRankText? text, int rank, bool shown)
    {
        if (!text.Alive()) return;
        text.Owner.SetActive(shown);
        text.text = NumberText.Of(rank);
    }

    /// <summary>A look for the first, the next two, those up to eight and all others; a light for the first eight; a shadow as wide as the number.</summary>
    public static void Decorate(int rank, UIStateItem? look, SceneObject? light, SceneObject? shadow)
    {
        look?.By<Place>().State = rank switch { 1 => Place.Gold, 2 or 3 => Place.Silver, >= 4 and <= 8 => Place.Bronze, _ => Place.Plain };
        light?.SetActive(rank is >= 1 and <= 8);
        if (!shadow.Alive()) return;
        bool wide = rank >= 10;
        shadow.Size = shadow.Size with { X = wide ? c_WideShadow : c_NarrowShadow };
        shadow.LocalPosition = new(wide ? c_WideShadowShift : 0, shadow.LocalPosition.Y, 0);
    }
}
