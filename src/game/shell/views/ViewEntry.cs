/*
 * Builds a view from its template, fills it and, if it is a dialog, opens it. A view whose anchors
 * differ goes straight onto a layer of the stage, and the gallery gets an empty node instead.
 */
using Engine;
using Norvo.UI.Gallery;
using Tqv.UI.Views;

namespace Tqv.Core;

/// <summary>A view in the gallery, filled with its example data.</summary>
public sealed class ViewEntry(ViewTemplate template) : GalleryEntry(template.Name, "views")
{
    public override Node Build(Exhibit exhibit)
    {
        var view = template.Build();
        var coversWindow = view.AnchorMin != view.AnchorMax;
        if (coversWindow)
        {
            view.Active = false;
            var isScreen = view is DialogViewBase and not ModalDialogViewBase;
            (isScreen ? exhibit.Stage.Default : exhibit.Stage.Overlay).Add(view);
        }
        // GameGallery takes only templates with a sample, hence the "!". The data is in place
        // before the dialog opens.
        template.Sample!(view, exhibit);
        if (view is DialogViewBase dialog)
        {
            dialog.Open(null);
            exhibit.Step("close and open", () => dialog.Close(() => dialog.Open(null)));
        }
        return coversWindow ? new() : view;
    }
}
