namespace Game;

/// <summary>The scopes that any component can have.</summary>
public static class UIScopes
{
    /// <summary>Ends when the component's object is hidden. For what <c>OnEnabled</c> starts.</summary>
    public static UIScope WhileShown(this Component component) => component.Owner.GetOrAdd<Keeper>().Shown;

    /// <summary>
    /// A new scope that ends the one which this component got last; it also ends when the object is hidden. For a row that is given other
    /// data, a tab that is changed, a search that is typed anew: only the answers to the latest arrive.
    /// </summary>
    public static UIScope RenewScope(this Component component) => component.Owner.GetOrAdd<Keeper>().Renew(component);

    sealed class Keeper : Component
    {
        readonly Dictionary<Component, UIScope> m_Latest = [];
        UIScope? m_Shown;

        public UIScope Shown => m_Shown ??= new UIScope(this);

        public UIScope Renew(Component component)
        {
            m_Latest.GetValueOrDefault(component)?.End();
            return m_Latest[component] = new UIScope(this);
        }

        protected override void OnDisabled()
        {
            m_Shown?.End();
            m_Shown = null;
            foreach (UIScope scope in m_Latest.Values) scope.End();
        }
    }
}
